/*
 * Embeds the page found at the device's `urlMirel` and talks to it through window messages.
 * Incoming messages are filtered by sender and feed three subscriptions: one answers with tokens,
 * one closes the view on request, and one closes it with a failure message when the page breaks
 * down. The address arrives with the first device information, and the iframe is created only
 * then. All subscriptions end with the component.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { ActivatedRoute } from '@angular/router';
import { EMPTY, filter, fromEvent, map, take } from 'rxjs';
import { webAddress } from '../../platform/external-pages';
import { DeviceService } from '../services-api/devices/device.service';
import { toSettings } from '../services-api/users/user-settings';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { closeWithDevice } from '../tavrino/frames/close-when-missing';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { NavbarComponent } from '../tavrino/frames/navbar/navbar.component';
import { PopInService } from '../tavrino/services/pop-in.service';
import { breakdownOf, only, tokensFor } from './mirel-session';

/** Shows the energy manager's web page in an iframe, and provides it with tokens. */
@Component({
  selector: 'mr-mirel-iframe',
  imports: [AsyncPipe, LoadingComponent, NavbarComponent],
  template: `
    @let name = (device?.information | async)?.itemName;
    <tn-navbar [title]="name" (cancel)="close()" />
    @if (!isLoaded()) {
      <tn-loading />
    }
    @if (source(); as source) {
      <iframe
        #frame
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-downloads"
        [class.loading]="!isLoaded()"
        [attr.title]="name"
        [src]="source"
        (load)="isLoaded.set(true)"
      ></iframe>
    }
  `,
  styles: `
    :host {
      background: var(--tn-surface-solid);
    }

    tn-loading,
    iframe {
      flex: 1;
      border: none;
    }

    .loading {
      position: absolute;
      visibility: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MirelIframeComponent {
  /**
   * May be undefined for an unknown id, hence the `?.` and the `if (device)` below. It has to be
   * declared before `address`, whose initializer reads it.
   */
  protected readonly device = inject(DeviceService).get(
    inject(ActivatedRoute).snapshot.params['deviceId'],
  );
  /**
   * Until the load event the iframe is hidden by a class rather than left out, since it must be in
   * the document to load at all.
   */
  protected readonly isLoaded = signal(false);
  /**
   * Angular rejects a plain string as the `src` of an iframe. The bypass performs no check itself,
   * so `urlMirel` has to keep passing through `webAddress` first.
   */
  protected readonly source = computed(() => {
    const address = this.address();
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address.href);
  });

  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  /** Read once, since a new address would reload the page while it is used. */
  private readonly address = toSignal(
    (this.device?.information.asObservable() ?? EMPTY).pipe(
      filter((information) => !!information),
      take(1),
      map(({ urlMirel }) => webAddress(urlMirel)),
    ),
  );

  constructor(
    private readonly tablet: TabletService,
    private readonly sanitizer: DomSanitizer,
    popIns: PopInService,
    users: UserService,
  ) {
    // Both the window and the origin must match. The test for a missing `source` matters because a
    // null one would equal the null `contentWindow` of a detached frame.
    const messages$ = fromEvent<MessageEvent>(window, 'message').pipe(
      filter(
        ({ source, origin }) =>
          !!source && source === this.page() && origin === this.address()?.origin,
      ),
      map(({ data }) => data),
    );
    // Users without a language are skipped, and no tokens go out until a language is known.
    const language$ = users.getCurrentUser().pipe(
      toSettings,
      map(({ computedLanguage }) => computedLanguage?.toLowerCase()),
      filter(Boolean),
    );
    const showFailure = () => popIns.showMessage('MIREL.IMPOSSIBLE_TO_CONNECT', true);
    const device = this.device;

    if (device) {
      closeWithDevice(device.id);
      // The address is set by the time tokens are emitted, because `tokensFor` waits for a message
      // from the page, and the filter above passes none without a matching origin. Naming the
      // target origin makes the browser drop the tokens if the frame shows another site by then.
      tokensFor(messages$, () => device.refreshToken(), language$, showFailure)
        .pipe(takeUntilDestroyed())
        .subscribe((data) =>
          this.page()?.postMessage(
            JSON.stringify({ event: 'newToken', data }),
            this.address()!.origin,
          ),
        );
    }
    only(messages$, 'close')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.close());
    // The wait for a first message starts here, not at the load event, so fetching the address and
    // loading the page count towards it.
    breakdownOf(messages$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        showFailure();
        this.close();
      });
  }

  protected close(): void {
    void this.tablet.popActions();
  }

  /**
   * Looked up for each message, as the frame doesn't exist until there is an address.
   */
  private page(): Window | null | undefined {
    return this.frame()?.nativeElement.contentWindow;
  }
}
