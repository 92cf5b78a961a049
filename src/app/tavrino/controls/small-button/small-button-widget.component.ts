/*
 * Draws a native button whose text and inline styles come straight from the inputs, and emits
 * `action` without a value on a tap.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A circle with a text in it, for widgets. */
@Component({
  selector: 'tn-small-button-widget',
  template: `
    <button
      type="button"
      [style.background]="innerGradientColor()"
      [style.color]="color()"
      [style.font-size]="fontSize()"
      [style.line-height]="lineHeight()"
      (tap)="action.emit()"
    >
      {{ text() }}
    </button>
  `,
  styleUrl: './small-button.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SmallButtonWidgetComponent {
  readonly text = input<string>();
  readonly color = input<string>();
  /**
   * Sets the whole CSS background, so a gradient works as well as a plain colour.
   */
  readonly innerGradientColor = input<string>();
  readonly fontSize = input<string>();
  readonly lineHeight = input<string>();

  readonly action = output();
}
