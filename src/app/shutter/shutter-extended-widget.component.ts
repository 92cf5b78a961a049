/*
 * Combines the ring, the command buttons and, unless the type is 'SHUTTER', a number and a slider.
 * All of them show the one position signal: the slider writes to it while it moves, so ring and
 * number follow at once, and the device gets a command only on release. Projected content of the
 * class extend comes last in the same wrapping row, as ShutterBlindWidgetComponent uses it for the
 * slats.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RangeComponent } from '../tavrino/controls/range/range.component';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { FormatValuePipe } from '../tavrino/format/format-pipes';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ShutterButtonsComponent } from './shutter-buttons.component';
import { ShutterItemComponent } from './shutter-item.component';
import { ShuttersService } from './shutters.service';

/** The widget of a shutter with a slider for its position. Content of the class `extend` follows the slider. */
@Component({
  selector: 'sh-shutter-extended-widget',
  imports: [
    FormatValuePipe,
    GenericWidgetSkeletonComponent,
    RangeComponent,
    ShutterButtonsComponent,
    ShutterItemComponent,
    TranslatePipe,
  ],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="rows">
          <div class="commands">
            <sh-shutter-item
              inert
              [partOf]="this"
              [noActionOnClick]="true"
              [percent]="position()"
              [color]="position() ? borderColorOn() : borderColorOff()"
              [backgroundStroke]="position() ? backgroundStrokeOn() : backgroundStrokeOff()"
              [innerGradientColor]="innerGradientColor()"
            />
            <sh-shutter-buttons [partOf]="this" />
          </div>
          @if (information.shutterType !== 'SHUTTER') {
            <span
              aria-hidden="true"
              [class.unsure]="!knows('position')"
              [style.color]="borderColorOn()"
              >{{ position() | formatValue: 'NUMBER' }}<small>%</small></span
            >
            <tn-range
              [label]="'SHUTTER_CONTROLS.POSITION' | translate"
              [model]="position()"
              [color]="knows('position') ? borderColorOn() : 'var(--tn-text-soft)'"
              (modelChange)="position.set($event)"
              (release)="device().setPosition($event)"
            />
          }
          <ng-content select=".extend" />
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    .rows {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      gap: var(--tn-space-s) 0;
      align-items: center;
      min-width: 0;
    }

    .commands {
      display: flex;
      width: 100%;
    }

    span {
      width: 8rem;
      font-size: var(--tn-text-l);
      font-weight: 600;
      text-align: center;
    }

    .unsure {
      opacity: 0.4;
    }

    tn-range {
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterExtendedWidgetComponent extends DeviceWidget {
  /** Colours of the ring's background if the shutter isn't fully open, and if it is; and of the ring itself. */
  readonly backgroundStrokeOn = input('var(--tn-off)');
  /**
   * Applies when position() is 0, and also while it is empty, since the template tests it for
   * truth. At 80 the ring takes backgroundStrokeOn and borderColorOn, at 0 this colour and
   * borderColorOff.
   */
  readonly backgroundStrokeOff = input('var(--tn-off)');
  /**
   * Passed on to the tile, which gives it to the circle as its background colour.
   */
  readonly innerGradientColor = input('var(--tn-off)');

  /**
   * Has to be a writable signal, because the slider sets it. Dragging from 20 over 40 to 65 shows
   * each reported value through set(), but only 65, the value at release, goes to setPosition().
   * While the position isn't known, the number is dimmed and the slider loses its colour.
   */
  protected readonly position = inject(ShuttersService).follow(this.information);
}
