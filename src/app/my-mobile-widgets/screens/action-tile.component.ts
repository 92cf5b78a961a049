/*
 * Renders an action as a group command tile, as a device tile, or as a button with a help icon
 * when there is nothing to show. The device id is taken from the action, and its information is
 * followed as a stream and turned back into a signal for isPlaceholder. The template branches on
 * that result first, and the list page reads it too when a tile is opened. The host is inert, so
 * clicks are left to the surrounding element.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { GroupCommandItemComponent } from '../../group-commands/tiles/group-command-item.component';
import { DeviceService } from '../../services-api/devices/device.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { MobileWidgetAction } from '../mobile-widget-action';

/** The tile of an action's device or group command, without a function. */
@Component({
  selector: 'mmw-action-tile',
  imports: [GroupCommandItemComponent, ProductItemLoaderComponent, RoundButtonComponent],
  template: `
    @if (isPlaceholder()) {
      <tn-round-button icon="tn-icon-interface-help" [clickable]="false" [unknown]="true" />
    } @else if (action().groupCommand; as command) {
      <gc-group-command-item
        [type]="command.groupCommandType"
        [groupId]="command.groupCommandId"
        [noActionOnClick]="true"
        [displayNames]="false"
      />
    } @else {
      <tn-product-item-loader
        [deviceId]="deviceId()!"
        [noActionOnClick]="true"
        [displayNames]="false"
      />
    }
  `,
  styles:
    ':host { display: grid; place-items: center; min-width: 8rem; min-height: 8rem } tn-round-button { width: 8rem; height: 8rem }',
  host: { inert: '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionTileComponent {
  readonly action = input.required<MobileWidgetAction>();

  /**
   * Being computed, it stays the same when the action changes but keeps its device, so the stream
   * below doesn't subscribe again.
   */
  protected readonly deviceId = computed(() => this.action().deviceId);
  /**
   * Null if the service knows no such device, and undefined until the first information arrives. A
   * known device therefore counts as a placeholder until then.
   */
  private readonly information = toSignal(
    toObservable(this.deviceId).pipe(
      switchMap((id) => this.devices.get(id)?.information ?? of(null)),
    ),
  );
  /** Whether there is no target, or its device doesn't exist. */
  readonly isPlaceholder = computed(
    () => !this.action().groupCommand && !(this.deviceId() && this.information()),
  );

  constructor(private readonly devices: DeviceService) {}
}
