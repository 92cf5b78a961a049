/*
 * Draws a button for each shared command and passes its operation to send(). Screen readers also
 * get the position as text, or the text for an undefined state while the position isn't known.
 * With the type "context" the shutter's tile precedes the buttons; it is inert and has
 * noActionOnClick, since a tap on a tile otherwise opens a menu. Without information the element
 * stays empty.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceView } from '../tavrino/device-views/device-view';
import { FormatValuePipe } from '../tavrino/format/format-pipes';
import { SHUTTER_COMMANDS } from './shutter-commands';
import { ShutterItemComponent } from './shutter-item.component';
import { ShuttersService } from './shutters.service';

/** Open, stop and close. */
@Component({
  selector: 'sh-shutter-buttons',
  imports: [FormatValuePipe, RoundButtonComponent, ShutterItemComponent, TranslatePipe],
  template: `
    @if (information()) {
      <span class="tn-unseen">
        @if (knows('position')) {
          {{ position() | formatValue: 'NUMBER' }} % {{ 'SHUTTER_CONTROLS.CLOSED' | translate }}
        } @else {
          {{ 'UNDEFINED_STATE' | translate }}
        }
      </span>
      @if (type() === 'context') {
        <sh-shutter-item inert [partOf]="this" [noActionOnClick]="true" />
      }
      @for (command of commands; track command.operation) {
        <tn-round-button
          [icon]="command.icon"
          [size]="size()"
          [label]="command.label | translate"
          (action)="send(command.operation)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      align-items: center;
      justify-content: space-evenly;
      min-width: 0;
    }

    /* Smaller buttons, so that three of them fit on the narrowest cards. */
    tn-round-button {
      max-width: 30%;
      height: auto;
      aspect-ratio: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterButtonsComponent extends DeviceView {
  /**
   * Passed unchanged to each round button; the default is an empty string.
   */
  readonly size = input('');
  /** "context" shows the shutter's position in a ring before the buttons. */
  readonly type = input<string>();

  /**
   * follow() gets the signal itself and not its present value, so the position can keep up with
   * later information. inject() works here because field initializers run in Angular's injection
   * context.
   */
  protected readonly position = inject(ShuttersService).follow(this.information);
  /**
   * The list's order is the order on screen.
   */
  protected readonly commands = SHUTTER_COMMANDS;
}
