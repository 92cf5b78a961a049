/*
 * Sends a web request from a dashboard button and reflects its isSent signal there. The text is
 * empty until the request is marked as sent, and again once that mark is gone.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { ButtonWidgetComponent } from '../tavrino/device-views/generic/button-widget.component';
import { WebRequest } from './web-request';

/** The dashboard widget of a web request. */
@Component({
  selector: 'tn-url-widget',
  imports: [ButtonWidgetComponent, TranslatePipe],
  template: `
    <tn-button-widget
      [partOf]="this"
      [widget]="widget()"
      [isOn]="request.isSent()"
      [text]="request.isSent() ? ('URL_SUCCESSFULLY_SENT' | translate) : ''"
      (action)="request.send()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UrlWidgetComponent extends DeviceWidget {
  /**
   * Each widget creates its own request object, which reads the device only when send is called.
   */
  protected readonly request = new WebRequest(this);
}
