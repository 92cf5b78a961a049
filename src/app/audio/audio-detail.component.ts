/*
 * Drives the page of a player, whose commands mostly lie in the components it contains. The page
 * itself keeps two things: whether the favourites are open, and the popover with the play modes,
 * which is opened through an overlay service and therefore has to be closed by hand when the page
 * goes.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { OverlayRef, ViewOverlays } from '../../platform/overlays';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DimmerOnOffDetailSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-on-off-detail-skeleton.component';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { AudioDetailFavlistComponent } from './audio-detail-favlist.component';
import { AudioKeyComponent } from './audio-key.component';
import { AudioPlaymodeOptionsComponent } from './audio-playmode-options.component';

/** The page of a player: the dial is its volume, the button in the middle its power. */
@Component({
  selector: 'au-detail',
  imports: [
    AudioDetailFavlistComponent,
    AudioKeyComponent,
    DetailHeaderComponent,
    DimmerOnOffDetailSkeletonComponent,
    MultilineDirective,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './audio-detail.component.html',
  styleUrl: './audio-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioDetailComponent extends DevicePage {
  private readonly translate = inject(TranslateService);
  /**
   * The sheet has no open state of its own and just emits `close`, so this signal decides.
   */
  protected readonly favlistOpenState = signal(false);
  /**
   * The promise is kept, not its result, so that a popover still being opened can be closed too.
   * Undefined until the first opening.
   */
  private popover?: Promise<OverlayRef>;

  constructor(private readonly overlays: ViewOverlays) {
    super();
    // If the page is destroyed while the popover is opening, `then` waits and closes it once it
    // exists. Without a popover nothing happens.
    inject(DestroyRef).onDestroy(() => void this.popover?.then((popover) => popover.close()));
  }

  protected presentPlayModePopover(event: Event): void {
    // Device, colour and label are read at the moment of the tap. A second call replaces the
    // stored promise, so the page closes the latest popover.
    this.popover = this.overlays.popover(
      AudioPlaymodeOptionsComponent,
      { device: this.device(), color: this.color() },
      {
        event,
        side: 'top',
        alignment: 'center',
        cssClass: 'playmodePopover',
        htmlAttributes: { 'aria-label': this.translate.instant('AUDIO.PLAY_MODE') },
      },
    );
  }
}
