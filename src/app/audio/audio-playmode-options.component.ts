import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceView } from '../tavrino/device-views/device-view';
import { AudioKeyComponent } from './audio-key.component';

/** Repeat and shuffle, where the screen has no room for both. */
@Component({
  selector: 'au-audio-playmode-options',
  imports: [AudioKeyComponent],
  template: `
    @if (information()) {
      <au-audio-key class="buttonRepeat" key="repeat" [partOf]="this" />
      <au-audio-key class="buttonShuffle" key="shuffle" [partOf]="this" />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-content: center;
      gap: var(--tn-space-xs);
      padding: var(--tn-space-xs) 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioPlaymodeOptionsComponent extends DeviceView {}
