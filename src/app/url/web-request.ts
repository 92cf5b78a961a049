import { DeviceView } from '../tavrino/device-views/device-view';
import { SentNotice } from '../tavrino/device-views/sent-notice';

/** Has the box send its web request. How that went, nobody learns: the views only tell that it was asked for. */
export class WebRequest {
  private readonly notice = new SentNotice(3000);
  readonly isSent = this.notice.shown.asReadonly();

  constructor(private readonly view: DeviceView) {}

  send(): void {
    this.notice.show(this.view.device().doRequest());
  }
}
