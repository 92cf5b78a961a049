import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../../app-configuration';
import { SentNotice } from '../../tavrino/device-views/sent-notice';

/** Confirms a command to thermostats, whose effect isn't visible at once. Its space is reserved, so nothing moves. */
@Component({
  selector: 'gc-command-sent',
  imports: [TranslatePipe],
  template: `@if (notice.shown()) {
    {{ 'COMMAND_SENT' | translate }}
  }`,
  styles:
    ':host { display: block; height: 2rem; font-weight: 600; line-height: 2rem; text-align: center }',
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommandSentComponent {
  readonly notice = new SentNotice(appConfiguration.thermostatsDefaultTimeout);
}
