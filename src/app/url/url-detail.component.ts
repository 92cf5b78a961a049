/*
 * Shows a web request as a page and sends it when the details view emits select. The isSent signal
 * of the request drives both the state of that view and the message in it, which screen readers
 * announce because of the status role.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { WebRequest } from './web-request';

/** The page of a web request. */
@Component({
  selector: 'tn-url-detail',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    <tn-generic-details-extended
      [partOf]="this"
      [isOn]="request.isSent()"
      (select)="request.send()"
    >
      <p class="extraMessages" role="status">
        {{ (request.isSent() ? 'URL_SUCCESSFULLY_SENT' : 'URL_SEND') | translate }}
      </p>
    </tn-generic-details-extended>
  `,
  styles: `
    p {
      margin: 0;
      font-size: var(--tn-text-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UrlDetailComponent extends DevicePage {
  /**
   * Passing this before construction has finished works because WebRequest only stores the view
   * and reads its device in send.
   */
  protected readonly request = new WebRequest(this);
}
