/*
 * Gives the template of the dashboard player its row of transport keys and a volume that can be
 * changed locally. The volume is derived from the inherited information signal, so the reported
 * state wins as soon as that signal changes.
 */
import { ChangeDetectionStrategy, Component, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RangeComponent } from '../tavrino/controls/range/range.component';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { DimmerItemSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-item-skeleton.component';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { AudioKeyComponent } from './audio-key.component';

/** A small player on the dashboard. */
@Component({
  selector: 'au-audio-widget',
  imports: [
    AudioKeyComponent,
    DimmerItemSkeletonComponent,
    GenericWidgetSkeletonComponent,
    RangeComponent,
    TranslatePipe,
  ],
  templateUrl: './audio-widget.component.html',
  styleUrl: './audio-widget.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioWidgetComponent extends DeviceWidget {
  protected readonly transport = ['shuffle', 'previous', 'play', 'next', 'repeat'] as const;
  /** The slider's value until the box reports a new one. */
  protected readonly volume = linkedSignal({
    source: this.information,
    // With a reported volume of 20, setting 35 locally reads 35 until the information changes,
    // then the reported volume again. It is undefined while there is no information.
    computation: (information) => information?.volume,
  });
}
