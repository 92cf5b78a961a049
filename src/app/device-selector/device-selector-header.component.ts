/*
 * Shows a home button, followed by a button for each entry of GROUP_COMMANDS whose flag is set in
 * the current group's information. The tiles inside the command buttons are inert, so a click
 * lands on the surrounding button, which emits the command type and the group id. How to react to
 * either output is left to the parent.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GROUP_COMMANDS } from '../group-commands/kinds';
import {
  AllLightsComponent,
  AllShuttersComponent,
  AllThermostatsComponent,
} from '../group-commands/tiles/all-tiles';
import { Group } from '../services-api/groups/group';
import { GroupCommandPick } from './device-selector.service';

/** The button for the top level, and the commands of the current group. */
@Component({
  selector: 'ds-device-selector-header',
  imports: [
    AllLightsComponent,
    AllShuttersComponent,
    AllThermostatsComponent,
    AsyncPipe,
    TranslatePipe,
  ],
  template: `
    @if (group()?.information | async; as information) {
      <button
        type="button"
        class="home"
        [attr.aria-label]="'PICKERS.WHOLE_HOME' | translate"
        (click)="backToHome.emit()"
      >
        <i [class]="isHome() ? 'tn-icon-room-house' : 'tn-icon-interface-rooms'"></i>
      </button>
      @for (command of commands; track command.type) {
        @if (navigationType() === 'DEVICES' && information[command.flag]) {
          <button
            type="button"
            [attr.aria-label]="command.name | translate"
            (click)="
              selectGroupCommandType.emit({ groupCommandType: command.type, groupId: group()!.id })
            "
          >
            @switch (command.type) {
              @case ('LIGHTS') {
                <gc-all-lights inert [group]="group()" [noActionOnClick]="true" />
              }
              @case ('SHUTTERS') {
                <gc-all-shutters inert [group]="group()" [noActionOnClick]="true" />
              }
              @case ('THERMOSTATS') {
                <gc-all-thermostats inert [group]="group()" [noActionOnClick]="true" />
              }
            }
          </button>
        }
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: start;
      gap: var(--tn-space-s);
    }
    button {
      --tn-group-tile: 6.8rem;

      flex: 0 1 13rem;
      padding: 0;
      font-size: var(--tn-text-s);
    }
    .home {
      display: grid;
      flex: none;
      place-items: center;
      width: 5.4rem;
      height: 5.4rem;
      margin: 0.7rem auto 0 0;
      border-radius: var(--tn-radius-s);
      background: var(--tn-surface-raised);
      font-size: 3rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceSelectorHeaderComponent {
  /**
   * Null or undefined until the parent has a group. Then the template draws nothing, not even the
   * home button, so the click handler can rely on group()!.id.
   */
  readonly group = input<Group | null>();
  /**
   * Swaps only the icon of the home button. The button stays and emits on the top level too.
   */
  readonly isHome = input(false);
  /**
   * With GROUPS just the home button is left, whatever flags the group has.
   */
  readonly navigationType = input<'DEVICES' | 'GROUPS'>('DEVICES');
  readonly backToHome = output();
  readonly selectGroupCommandType = output<GroupCommandPick>();

  protected readonly commands = GROUP_COMMANDS;
}
