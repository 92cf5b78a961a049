import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A circle with an icon and a short caption in it. */
@Component({
  selector: 'tn-small-button',
  template: `
    <button
      type="button"
      [attr.aria-label]="label()"
      [style.width]="buttonWidth()"
      [style.height]="buttonHeight()"
      [style.background]="innerGradientColor()"
      [style.color]="color()"
      (tap)="action.emit()"
    >
      @if (icon()) {
        <i [class]="icon()" [style.height]="iconHeight()"></i>
      }
      @if (text()) {
        <span class="caption">{{ text() }}</span>
      }
    </button>
  `,
  styleUrl: './small-button.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SmallButtonComponent {
  readonly icon = input<string>();
  readonly text = input<string>();
  /** What the button does, for screen readers, where there is no caption. */
  readonly label = input<string>();
  readonly iconHeight = input('2.4rem');
  readonly buttonHeight = input('5.4rem');
  readonly buttonWidth = input('5.4rem');
  /** Colour of the caption. */
  readonly color = input<string>();
  readonly innerGradientColor = input<string>();

  readonly action = output();
}
