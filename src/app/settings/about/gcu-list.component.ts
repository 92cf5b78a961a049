/*
 * Fetches the terms for the connected box and lists a button for each document, labelled with its
 * language. The request starts when the template subscribes to gcu$, and a tap passes the
 * document's path to GcuService. Without a connection or after a failed request the list stays
 * empty.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EMPTY, catchError, defer } from 'rxjs';
import { GcuService } from '../../../../discovery/gcu.service';
import { languageName } from '../../../../discovery/language-name';
import { DeviceInfo } from '../../../platform/device-info';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';

/** The terms of use for the box's country, in all available languages. */
@Component({
  selector: 'am-gcu-list',
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @if (gcu$ | async; as gcu) {
      <h2 class="tn-section-title">{{ 'SELECT_YOUR_LANGUAGE' | translate }}</h2>
      <div class="tn-list">
        @for (url of gcu.urls; track $index) {
          <button type="button" class="tn-row link" (tap)="terms.openGCU(url.path)">
            <span class="tn-row-text">{{ nameOf(url.language) }}</span>
          </button>
        }
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GcuListComponent {
  /**
   * defer postpones initGcu until the template subscribes. catchError turns a rejection into a
   * stream that ends without a value, so the async pipe keeps null and no error reaches the
   * template.
   */
  protected readonly gcu$ = defer(() => this.initGcu()).pipe(catchError(() => EMPTY));

  constructor(
    protected readonly terms: GcuService,
    private readonly manager: ServerManagerService,
    private readonly deviceInfo: DeviceInfo,
    private readonly translate: TranslateService,
  ) {}

  protected nameOf(language: string): string {
    return languageName(language, this.translate);
  }

  private async initGcu() {
    // Takes the connection of the moment, so a later change of box doesn't reload the list. With
    // no server, undefined is returned and no request is made.
    const server = this.manager.connectionInformation.value?.server;
    return server && this.terms.getGcu(server.httpEndpoint ?? '', this.guessCountry());
  }

  /** Used if the box doesn't report its country. */
  private guessCountry(): string {
    // The last two characters of a tag with a region are the country: 'de-AT' gives 'AT'.
    if (this.deviceInfo.isMobile) return navigator.language.slice(-2);
    return this.deviceInfo.system === 'electron' ? navigator.language : 'default';
  }
}
