/*
 * Draws a scene as a button that gives feedback after a tap. The tap passes the result of
 * `launchScene()` to `launched`, and while its `shown()` signal is true the template switches the
 * on state, the icon and the text together.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../app-configuration';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { ButtonWidgetComponent } from '../tavrino/device-views/generic/button-widget.component';
import { SentNotice } from '../tavrino/device-views/sent-notice';

/** The dashboard widget of a scene. */
@Component({
  selector: 'tn-knx-widget',
  imports: [ButtonWidgetComponent, TranslatePipe],
  template: `
    @let isSent = launched.shown();
    <tn-button-widget
      [widget]="widget()"
      [isOn]="isSent"
      [icon]="isSent ? 'tn-icon-knx-scene-default' : 'tn-icon-knx-scene-default icon-disable'"
      [borderColor]="color()"
      [text]="isSent ? ('KNX_SUCCESSFULLY_SEND' | translate) : ''"
      (action)="launched.show(device().launchScene())"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnxWidgetComponent extends DeviceWidget {
  /**
   * The template reads `shown()` once into `isSent`, so icon, text and on state can't disagree.
   */
  protected readonly launched = new SentNotice(appConfiguration.knxSceneWidgetTimeout);
}
