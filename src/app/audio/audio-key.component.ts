/*
 * Draws one key of a player and sends its command. A table gives each key its label, icons and the
 * field of the device's information that holds its state. From that field the component derives
 * both the look and the next command, so it stores no state and changes its look when the
 * information does.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceView } from '../tavrino/device-views/device-view';

/**
 * Without `field` a key has no state. Without `activeIcon` the picture stays the same when active,
 * as for shuffle, and the CSS class shows the difference.
 */
const key = (label: string, icon: string, field?: string, activeIcon = icon) => ({
  label,
  icon,
  field,
  activeIcon,
});

const KEYS = {
  play: key(
    'AUDIO.PLAY',
    'tn-icon-interface-media-play',
    'isPlaying',
    'tn-icon-interface-media-pause',
  ),
  previous: key('AUDIO.PREVIOUS', 'tn-icon-interface-media-song-left'),
  next: key('AUDIO.NEXT', 'tn-icon-interface-media-song-right'),
  shuffle: key('AUDIO.SHUFFLE', 'tn-icon-interface-media-shuffle', 'isShuffleActive'),
  repeat: key('AUDIO.REPEAT', 'tn-icon-interface-media-repeat', 'isRepeatActive'),
  mute: key(
    'AUDIO.MUTE',
    'tn-icon-interface-media-sound',
    'isMute',
    'tn-icon-interface-media-mute',
  ),
};

/** One key of a player. */
@Component({
  selector: 'au-audio-key',
  imports: [TranslatePipe],
  template: `
    @let look = keys[key()];
    <button
      type="button"
      [class]="key()"
      [class.audio-icon-active]="isActive() && key() !== 'play'"
      [class.isPlaying]="isPlaying()"
      [style.--audio]="color()"
      [attr.aria-label]="(isPlaying() ? 'AUDIO.PAUSE' : look.label) | translate"
      [attr.aria-pressed]="key() === 'play' ? null : isActive()"
      (tap)="push()"
    >
      <i [class]="isActive() ? look.activeIcon : look.icon"></i>
    </button>
  `,
  styleUrl: './audio-key.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioKeyComponent extends DeviceView {
  readonly key = input.required<keyof typeof KEYS>();
  /** The view that contains it, for analytics. */
  readonly origin = input<string>();

  protected readonly keys = KEYS;
  /** Undefined for keys without a state. */
  protected readonly isActive = computed(() => {
    const { field } = KEYS[this.key()];
    // Information that hasn't arrived counts as inactive. For keys without a field, undefined also
    // makes Angular omit `aria-pressed`.
    return field ? !!this.information()?.[field] : undefined;
  });
  /**
   * Play is announced by a label that changes to "pause" instead of a pressed state, hence its
   * separate treatment in the template.
   */
  protected readonly isPlaying = computed(() => this.key() === 'play' && this.isActive());

  protected push(): void {
    // The target is the opposite of the state last reported: with `isMute` true, a tap sends
    // `setMute(false)`. Two taps before new information arrives therefore send the same command.
    // Previous and next ignore the value.
    const [device, next] = [this.device(), !this.isActive()];
    // Wrapped in functions so that building the table sends nothing; just the chosen entry is
    // called.
    const commands = {
      play: () => this.send(next ? 'play' : 'pause', this.origin()),
      previous: () => device.previousTrack(),
      next: () => device.nextTrack(),
      shuffle: () => device.setShuffleActive(next),
      repeat: () => device.setRepeatActive(next),
      mute: () => device.setMute(next),
    };
    void commands[this.key()]();
  }
}
