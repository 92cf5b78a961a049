import { DeviceView } from '../tavrino/device-views/device-view';
import { SentNotice } from '../tavrino/device-views/sent-notice';

/** Makes the box send a web request. Its result is unknown, so views only show that it was triggered. */
export class WebRequest {
  private readonly notice = new SentNotice(3000);
  readonly isSent = this.notice.shown.asReadonly();

  constructor(private readonly view: DeviceView) {}

  send(): void {
    this.notice.show(this.view.device().doRequest());
  }
}
