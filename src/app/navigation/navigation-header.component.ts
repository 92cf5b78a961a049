/*
 * Renders a button to the top level and, depending on the information of the given group, the
 * tiles that command its lights, shutters and thermostats. The group comes in as an input and its
 * information is followed in the template, so tiles appear and vanish with the flags there.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  AllLightsComponent,
  AllShuttersComponent,
  AllThermostatsComponent,
} from '../group-commands/tiles/all-tiles';
import { Group } from '../services-api/groups/group';
import { TabletService } from '../tablet.service';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';

/** The header of a room's page: a button for the top level, and group commands for the room. */
@Component({
  selector: 'na-navigation-header',
  imports: [
    AllLightsComponent,
    AllShuttersComponent,
    AllThermostatsComponent,
    AsyncPipe,
    RoundButtonComponent,
    TranslatePipe,
  ],
  template: `
    @if (group()?.information | async; as information) {
      <tn-round-button
        color="transparent"
        size="small"
        [icon]="isHome() ? 'tn-icon-room-house' : 'tn-icon-interface-rooms'"
        [label]="'NAVIGATION.WHOLE_HOME' | translate"
        (action)="goToHomeLevel()"
      />
      @if (information.hasLights) {
        <gc-all-lights [group]="group()" [noActionOnClick]="noActionOnClick()" />
      }
      @if (information.hasShutters) {
        <gc-all-shutters [group]="group()" [noActionOnClick]="noActionOnClick()" />
      }
      @if (information.hasThermostats) {
        <gc-all-thermostats [group]="group()" [noActionOnClick]="noActionOnClick()" />
      }
    }
  `,
  styles: `
    :host {
      --tn-group-tile: 5.4rem;

      display: flex;
      gap: min(var(--tn-space), 3%);
      margin-bottom: var(--tn-space-l);
      padding-bottom: var(--tn-space-m);
      border-bottom: 1px solid var(--tn-line);
      font-size: var(--tn-text-s);
    }

    :host(:empty) {
      display: none;
    }

    tn-round-button {
      margin-right: auto;

      ~ * {
        min-width: min-content;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationHeaderComponent {
  /**
   * While the group or its information is missing, the template creates no elements, only
   * Angular's comment nodes. The selector :empty ignores those, so the header disappears together
   * with its border and margins.
   */
  readonly group = input<Group | null>();
  /**
   * Changes only the icon; the button stays and works in the same way.
   */
  readonly isHome = input(false);
  /**
   * Handed on unchanged to the three command tiles; the round button doesn't depend on it.
   */
  readonly noActionOnClick = input(false);

  constructor(private readonly tablet: TabletService) {}

  /**
   * Passes no ids, which NavigationDetailComponent reads as an empty path and therefore as the top
   * level.
   */
  protected goToHomeLevel(): void {
    void this.tablet.pushMaster('navigation', []);
  }
}
