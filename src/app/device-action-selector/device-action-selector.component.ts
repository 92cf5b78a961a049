/*
 * Works out which actions a device or a group command can offer, and reports the chosen one. The
 * inputs and services are turned into signals, and `rows` is computed from the theme, the device's
 * first known state and the group's current state. The class doesn't store the choice: it goes out
 * through `actionChange`, and the current one comes in through `actionPropertiesObservable`, so
 * the parent has to connect the two.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, of, switchMap, takeWhile } from 'rxjs';
import { GroupCommandItemComponent } from '../group-commands/tiles/group-command-item.component';
import { Device } from '../services-api/devices/device';
import { GroupService } from '../services-api/groups/group.service';
import { ThemeService } from '../services-api/users/theme.service';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';
import { ActionProperties } from './action-properties';
import { DeviceActionSelectorLoaderComponent } from './device-action-selector-loader.component';
import { offeredDeviceActions, offeredGroupActions } from './offered-actions';
import { DeviceActionSelectorBooleanComponent } from './pickers/boolean.component';
import { ShowChoiceDirective } from '../tavrino/frames/show-choice.directive';

/** Chooses the action of a button on the phone's home screen. It fills a page below the title bar. */
@Component({
  selector: 'das-device-action-selector',
  imports: [
    AsyncPipe,
    DeviceActionSelectorBooleanComponent,
    DeviceActionSelectorLoaderComponent,
    GroupCommandItemComponent,
    ProductItemLoaderComponent,
    ShowChoiceDirective,
    TranslatePipe,
  ],
  templateUrl: './device-action-selector.component.html',
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
    .tiles {
      display: grid;
      grid-auto-columns: 16rem;
      grid-auto-flow: column;
      justify-content: center;
      margin-bottom: var(--tn-space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorComponent {
  readonly deviceObservable = input<Observable<Device | null | undefined>>();
  readonly groupCommand = input<{ groupCommandType: string; groupCommandId: string } | null>();
  readonly actionPropertiesObservable =
    input.required<Observable<ActionProperties | null | undefined>>();
  /**
   * A device whose `deviceType` is listed here gets no rows at all. Group actions aren't affected.
   */
  readonly excludeDeviceTypes = input.required<string[]>();
  /**
   * Values of `parameters.property`, such as 'switchOn', to leave out of the device's rows.
   */
  readonly excludeActions = input.required<string[]>();
  readonly actionChange = output<ActionProperties>();
  readonly nextStep = output();

  /**
   * `switchMap` leaves the previous stream when the input changes, so a late device from it can't
   * replace the new one. Without an observable the device is null.
   */
  protected readonly device = toSignal(
    toObservable(this.deviceObservable).pipe(switchMap((device$) => device$ ?? of(null))),
  );
  /** The device's first state, so that the choices don't change while the page is open. */
  private readonly information = toSignal(
    toObservable(this.device).pipe(
      switchMap(
        (device) => device?.information.pipe(takeWhile((known) => !known, true)) ?? of(null),
      ),
    ),
  );
  /**
   * Unlike the device's state this one is followed live, so thermostat schedules can appear and
   * vanish while the page is open. It is null if the lookup finds no group.
   */
  private readonly groupInformation = toSignal(
    toObservable(this.groupCommand).pipe(
      switchMap((command) => this.groups.get(command?.groupCommandId)?.information ?? of(null)),
    ),
  );
  /**
   * Undefined until the theme service emits, and until then there are no rows.
   */
  private readonly theme = toSignal(this.themes.current);

  protected readonly rows = computed(() => {
    const [theme, information, command] = [this.theme(), this.information(), this.groupCommand()];
    if (!theme) return [];
    // Nothing is offered until the device's first state is known. A missing type counts as an
    // empty text when compared with the excluded ones.
    const isOffered =
      information && !this.excludeDeviceTypes().includes(information.deviceType ?? '');
    const ofDevice = (isOffered ? offeredDeviceActions(theme, information) : []).filter(
      ({ parameters }) => !this.excludeActions().includes(parameters.property),
    );
    // The group's state may still be undefined here, which hides the schedule actions until it
    // arrives.
    const ofGroup = command
      ? offeredGroupActions(theme, command.groupCommandType, this.groupInformation())
      : [];
    // Device rows come first. The key joins device and property, so 'switchOn' of a device and of
    // a group stay apart, the latter as 'undefined switchOn', and a row for another device gets a
    // new key.
    return [
      ...ofDevice.map((action) => ({ action, device: this.device() })),
      ...ofGroup.map((action) => ({ action, device: null })),
    ].map((row) => ({ ...row, key: `${row.device?.id} ${row.action.parameters.property}` }));
  });

  constructor(
    private readonly themes: ThemeService,
    private readonly groups: GroupService,
  ) {}
}
