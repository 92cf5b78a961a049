/*
 * Shows the projected content of an element either as a button that asks for editing or as a plain
 * row with a delete button and a hint. The choice follows from signals: the element gives a device
 * id, the id gives the device's information and whether it is missing, and these together with the
 * theme decide. The row changes nothing itself but emits `edit` or `remove` for its parent to
 * handle.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { ThemeService } from '../../services-api/users/theme.service';
import { DeleteButtonComponent } from '../../tavrino/controls/round-button/delete-button.component';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { askToDelete } from '../frame/ask-to-delete';
import { isMadeHere } from '../options/is-made-here';
import { staysOffered } from '../options/offer';
import { StoredElement, isAboutDevice } from '../sequence-elements';

/** A row of the editor, which opens the page of its element. Some elements of other clients have no page. */
@Component({
  selector: 'sq-sequence-row',
  imports: [DeleteButtonComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (isChangeable()) {
      <button type="button" class="tn-row link" (click)="edit.emit()">
        <ng-container [ngTemplateOutlet]="words" />
      </button>
    } @else {
      <div class="tn-row">
        <ng-container [ngTemplateOutlet]="words" />
        <tn-delete-button (action)="askToRemove()" />
      </div>
      <p class="tn-hint">{{ 'SEQUENCES.NOT_CHANGEABLE' | translate }}</p>
    }
    <ng-template #words><ng-content /></ng-template>
  `,
  styles: `
    /* Aligned with the text beside the tile. */
    p.tn-hint {
      margin: -0.4rem var(--tn-space) var(--tn-space-s) calc(4.8rem + 2 * var(--tn-space));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceRowComponent {
  readonly kind = input.required<ElementKind>();
  readonly element = input.required<StoredElement>();
  readonly edit = output();
  readonly remove = output();

  private readonly theme = toSignal(inject(ThemeService).current);

  /**
   * Stays undefined for an element whose uid belongs to a feature's item, even if its type is
   * `DEVICE_CHANGED`, so no device is awaited for it.
   */
  private readonly deviceId = computed(() => {
    const { configuration } = this.element();
    return isAboutDevice(this.element()) ? configuration.uid : undefined;
  });
  private readonly deviceId$ = toObservable(this.deviceId);
  /**
   * `toObservable` emits from an effect, not during construction, so `devices` is assigned by the
   * time this callback runs. `switchMap` drops the former device when the id changes.
   */
  private readonly device = toSignal(
    this.deviceId$.pipe(switchMap((id) => this.devices.get(id)?.information ?? of(null))),
  );
  private readonly isMissing = toSignal(
    this.deviceId$.pipe(switchMap((id) => (id ? this.devices.isMissing(id) : of(false)))),
  );

  protected readonly isChangeable = computed(() => {
    const [theme, device] = [this.theme(), this.device()];
    // Nothing can be judged before the theme and a needed device have loaded, so the row stays a
    // button meanwhile. If the device is reported missing, this gives false and the delete button
    // appears.
    if (!theme || (this.deviceId() && !device)) return !this.isMissing();
    // Without a device, the callback accepts each option, since there is nothing to check it
    // against.
    return isMadeHere(
      this.kind(),
      this.element(),
      theme,
      device,
      (option) => !device || staysOffered(option, device),
    );
  });

  constructor(
    private readonly devices: DeviceService,
    private readonly popIns: PopInService,
  ) {}

  protected askToRemove(): void {
    // `remove` is emitted only from the callback, so a click alone doesn't remove the element.
    askToDelete(this.popIns, this.kind(), () => this.remove.emit());
  }
}
