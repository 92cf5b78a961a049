/*
 * Launches or records a scene and confirms it on the page for as long as the notice is shown. Both
 * buttons go through command(), which notes the command and hands its result to the notice. From
 * these two, sent() derives what is confirmed, and text, ring and highlight all follow from it.
 * Without a notice the text says whether the scene can be recorded.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../app-configuration';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { SentNotice } from '../tavrino/device-views/sent-notice';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';

/**
 * The values double as method names of the device, since command() calls them by key.
 */
type SceneCommand = 'launchScene' | 'recordScene';

/** The page of a scene. Only here a scene can be recorded. */
@Component({
  selector: 'ks-knx-scene-detail',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      @let isRecorded = sent() === 'recordScene';
      <tn-generic-details-extended
        [partOf]="this"
        [isOn]="!!sent()"
        [buttonClass]="isRecorded ? '' : undefined"
        [borderColor]="isRecorded ? borderColorRed() : undefined"
        (select)="command('launchScene')"
      >
        <p class="extraMessages" role="status">{{ text() | translate }}</p>
        @if (information.isSceneRecordable) {
          <button
            type="button"
            class="footer tn-btn"
            [class.danger]="isRecorded"
            (tap)="command('recordScene')"
          >
            <i class="tn-icon-interface-media-record" [class.icon-disable]="!isRecorded"></i>
            {{ 'KNX_SCENE_RECORD' | translate }}
          </button>
        }
      </tn-generic-details-extended>
    }
  `,
  styles: `
    p {
      max-width: 32rem;
      min-height: 4.2em;
      margin: 0;
      font-size: var(--tn-text-name);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnxSceneDetailComponent extends DevicePage {
  /** Colour of the ring after a recording. */
  readonly borderColorRed = input<string>();

  private readonly notice = new SentNotice(appConfiguration.KNXSceneCommandOnTextTimeout);
  /**
   * The starting value is never seen, because sent() ignores it until a notice is shown.
   */
  private readonly last = signal<SceneCommand>('launchScene');

  /**
   * Undefined means that nothing is being confirmed, which also turns the button off.
   */
  protected readonly sent = computed(() => (this.notice.shown() ? this.last() : undefined));
  protected readonly text = computed(() => {
    if (this.sent() === 'launchScene') return 'KNX_SUCCESSFULLY_SEND';
    if (this.sent() === 'recordScene') return 'KNX_SCENE_RECORDED';
    return this.information()?.isSceneRecordable
      ? 'KNX_SCENE_RECORDABLE'
      : 'KNX_SCENE_NON_RECORDABLE';
  });

  protected command(command: SceneCommand): void {
    // Set first, so that the notice never appears with the previous command. If recording is
    // tapped while a launch is still confirmed, sent() changes to 'recordScene' right here.
    this.last.set(command);
    // The command is called before show runs, as its result is the argument.
    this.notice.show(this.device()[command]());
  }
}
