import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { combineLatest, map, of, switchMap } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { follow } from '../../services-api/items/follow';
import { parseList } from '../../utils/parse-list';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** An option with players to be grouped: a list of ids that starts with the device's own. */
@Component({
  selector: 'das-device-action-selector-sonos-group',
  imports: [DeviceActionHeadComponent],
  template: `
    <das-device-action-head
      [label]="label()"
      [name]="name()"
      [value]="value()"
      [model]="model()?.property"
      (modelChange)="pick(listWith([]))"
    />
    @if (isChosen()) {
      <div class="choices">
        @for (player of players(); track player.id) {
          <button
            type="button"
            class="tn-row"
            role="checkbox"
            [attr.aria-checked]="members().includes(player.id)"
            (click)="toggle(player.id)"
          >
            <i class="tn-icon-device-speaker"></i><span class="tn-row-text">{{ player.name }}</span>
          </button>
        }
      </div>
    }
  `,
  styleUrl: './picker.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSonosGroupComponent extends ValuePicker {
  protected readonly members = computed(() =>
    (parseList(this.current()) ?? []).map(String).filter((id) => id !== this.device()?.id),
  );

  protected readonly players = toSignal(
    toObservable(this.isChosen).pipe(
      switchMap((isChosen) => (isChosen ? this.devices.getDevices() : of([]))),
      switchMap((devices) => follow(devices, (known) => [known['deviceAdapter'], known.itemName])),
      map((devices) =>
        devices
          .filter(
            ({ id, information }) =>
              id !== this.device()?.id && information.value?.['deviceAdapter'] === 'Sonos',
          )
          .map(({ id, information }) => ({ id, name: information.value!.itemName })),
      ),
    ),
    { initialValue: [] },
  );

  /** Ids of members that the box doesn't have. */
  private readonly missing = toSignal(
    toObservable(this.members).pipe(
      switchMap((ids) =>
        combineLatest(
          ids.map((id) => this.devices.isMissing(id).pipe(map((isMissing) => isMissing && id))),
        ),
      ),
    ),
    { initialValue: [] },
  );

  constructor(private readonly devices: DeviceService) {
    super();
  }

  /** Members that are still loading have no row, but stay in the group. */
  protected toggle(toggled: string): void {
    const members = this.members();
    const ticked = this.players()
      .map(({ id }) => id)
      .filter((id) => members.includes(id) !== (id === toggled));
    const loading = members.filter(
      (id) => !this.missing().includes(id) && !this.devices.get(id)?.information.value,
    );
    this.pick(this.listWith([...ticked, ...loading]));
  }

  protected listWith(others: string[]): string {
    return JSON.stringify([this.device()?.id, ...others]);
  }
}
