/*
 * Launches a scene from its tile and lights the tile while the notice is shown. A scene has no
 * lasting on state here, so isOn comes from the notice and not from information().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { appConfiguration } from '../app-configuration';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { SentNotice } from '../tavrino/device-views/sent-notice';

/** The tile of a scene: a tap launches it. */
@Component({
  selector: 'ks-knx-scene-item',
  imports: [GenericItemExtendedComponent],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [isOn]="launched.shown()"
      [goToDetailsOnClick]="false"
      (select)="sendLaunchCommand()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnxSceneItemComponent extends DeviceTile {
  protected readonly launched = new SentNotice(appConfiguration.KNXSceneCommandOnTextTimeout);

  protected sendLaunchCommand(): void {
    // When clicks are blocked, neither the command nor the notice happens, so the tile stays dark.
    if (!this.noActionOnClick()) this.launched.show(this.device().launchScene());
  }
}
