/*
 * Puts a ring behind the generic tile and turns a tap into showContextMenu() instead of opening
 * the details. A long press leads to the details only when group() is set. The ring takes percent
 * if a parent gives one, else the shutter's own position, whereas the tile's text uses the
 * position in either case. The ring ignores the pointer, so taps reach the tile.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PercentageCircleComponent } from '../tavrino/controls/percentage-circle/percentage-circle.component';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { FormatValuePipe } from '../tavrino/format/format-pipes';
import { ShuttersService } from './shutters.service';

/** A shutter's tile. Its ring shows how far it is closed. A tap opens a menu with open, stop and close. */
@Component({
  selector: 'sh-shutter-item',
  imports: [
    FormatValuePipe,
    GenericItemExtendedComponent,
    PercentageCircleComponent,
    TranslatePipe,
  ],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      icon="iconShutter"
      [isKnown]="knows('position')"
      [state]="
        (position() | formatValue: 'NUMBER') + ' % ' + ('SHUTTER_CONTROLS.CLOSED' | translate)
      "
      borderColor="transparent"
      [goToDetailsOnClick]="false"
      [goToDetailsOnLongPress]="!!group()"
      (select)="showContextMenu()"
    >
      <tn-percentage-circle
        class="corner-item"
        [percent]="percent() ?? position()"
        [radius]="40"
        [angleOffset]="90"
        [backgroundStroke]="backgroundStroke()"
        [backgroundStrokeWidth]="5"
        [backgroundColor]="innerGradientColor()"
        [backgroundOpacity]="0"
        [outerStrokeColor]="color()"
        [outerStrokeWidth]="5"
      />
    </tn-generic-item-extended>
  `,
  styles: `
    .corner-item {
      position: absolute;
      inset: -0.2rem;
      z-index: -1;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterItemComponent extends DeviceTile {
  /** Replaces the shutter's own position. */
  readonly percent = input<number | null>();
  /**
   * Colour of the ring's track; ShutterExtendedWidgetComponent changes it with the position.
   */
  readonly backgroundStroke = input('var(--tn-off)');
  readonly innerGradientColor = input('var(--tn-off)');

  /**
   * Used for the ring when percent is null or undefined. A percent of 0 does count, because of the
   * ?? operator: with percent 0 and position 80 the ring is empty while the text says 80.
   */
  protected readonly position = inject(ShuttersService).follow(this.information);
}
