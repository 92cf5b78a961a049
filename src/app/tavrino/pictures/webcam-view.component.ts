/*
 * Shows the live camera picture in a square and hands a snapshot to the parent's save function. An
 * effect starts the camera once the page is shown and the view is drawn, and its cleanup stops it
 * when the page is hidden or the component destroyed. In between, the live signal carries the
 * picture from the camera to the button, which stays disabled until there is one.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  effect,
  untracked,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LivePicture, Webcam } from '../../../platform/webcam';
import { PageState } from '../../panes/page-state';
import { LoadingComponent } from '../frames/loading/loading.component';

/** The webcam's picture, cropped as it will be saved. The camera is on only while the page is shown. */
@Component({
  selector: 'tn-webcam-view',
  imports: [LoadingComponent, TranslatePipe],
  template: `
    <div id="camera">
      <video #video playsinline [muted]="true"></video>
      @if (hasFailed()) {
        <p class="tn-empty" role="alert">
          <i class="tn-icon-interface-photo"></i>{{ 'BACKGROUND.NO_CAMERA' | translate }}
        </p>
      } @else if (!live()) {
        <tn-loading />
      }
    </div>
    <button
      type="button"
      class="buttonSave tn-btn primary"
      [disabled]="!live() || isSaving()"
      (tap)="takePicture()"
    >
      <i class="tn-icon-interface-save"></i>{{ 'BACKGROUND.USE_PICTURE' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--tn-space);
      max-width: min(55rem, 100dvh - 20rem);
      margin: 0 auto;
    }

    #camera {
      position: relative;
      display: grid;
      place-items: center;
      aspect-ratio: 1;
      overflow: hidden;
      border-radius: var(--tn-radius);
      background: var(--tn-surface);
    }

    video {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebcamViewComponent {
  /** Saves a picture, given as a data URL. No other one can be taken until the promise settles. */
  readonly save = input.required<(picture: string) => Promise<unknown>>();

  protected readonly live = signal<LivePicture | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly isSaving = signal(false);

  /**
   * The video element can't be read before the view exists, since a required view query throws
   * until then.
   */
  private readonly isDrawn = signal(false);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  constructor(
    private readonly webcam: Webcam,
    page: PageState,
  ) {
    effect((onCleanup) => {
      // Without untracked, signals that start reads, such as the video query, would become
      // dependencies and could restart the camera.
      if (page.shown() && this.isDrawn()) onCleanup(untracked(() => this.start()));
    });
    afterNextRender(() => this.isDrawn.set(true));
  }

  protected async takePicture(): Promise<void> {
    const live = this.live();
    if (!live || this.isSaving()) return;
    this.isSaving.set(true);
    // A rejected save also ends the wait, so the button works again; the failure itself still
    // reaches the caller.
    await this.save()(live.snap()).finally(() => this.isSaving.set(false));
  }

  /** Starts the camera and returns a function that stops it, even if the user grants access only later. */
  private start(): () => void {
    // Belongs to this one start. If the page is hidden before access is granted, the late picture
    // is stopped at once instead of being shown, and a late refusal shows no error.
    let isWanted = true;
    this.hasFailed.set(false);
    this.webcam.attach(this.video().nativeElement).then(
      (live) => (isWanted ? this.live.set(live) : live.stop()),
      () => this.hasFailed.set(isWanted),
    );
    return () => {
      isWanted = false;
      this.live()?.stop();
      this.live.set(undefined);
    };
  }
}
