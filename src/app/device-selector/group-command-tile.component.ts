/*
 * Draws the icon and the translated label of a group command type. The type serves as the key for
 * both: it picks the icon from a map and, behind the prefix GROUP_, the translation.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';

/** Stands for all lights, shutters or thermostats of a group. It commands nothing. */
@Component({
  selector: 'ds-group-command-tile',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @if (icons[groupCommandType()]; as icon) {
      <tn-round-button [icon]="icon" [clickable]="false" />
      {{ 'GROUP_' + groupCommandType() | translate }}
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--tn-space-xs);
      font-size: var(--tn-text-s);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupCommandTileComponent {
  readonly groupCommandType = input.required<string>();

  /**
   * Partial, because the type is any string. A type without an entry draws neither icon nor label,
   * so a new one needs an entry here as well as a translation such as GROUP_LIGHTS.
   */
  protected readonly icons: Partial<Record<string, string>> = {
    LIGHTS: 'tn-icon-group-lights-default',
    SHUTTERS: 'tn-icon-group-shutters-default',
    THERMOSTATS: 'tn-icon-group-thermostats-default',
  };
}
