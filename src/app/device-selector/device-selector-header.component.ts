import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Group } from '../services-api/groups/group';
import { GroupCommandPick } from './device-selector.service';
import { GroupCommandTileComponent } from './group-command-tile.component';

/** The way back to the home, and the commands of the current group. */
@Component({
  selector: 'ds-device-selector-header',
  imports: [AsyncPipe, GroupCommandTileComponent, TranslatePipe],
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
            (click)="
              selectGroupCommandType.emit({ groupCommandType: command.type, groupId: group()!.id })
            "
          >
            <ds-group-command-tile [groupCommandType]="command.type" />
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
      flex: 0 1 10rem;
    }
    .home {
      display: grid;
      flex: none;
      place-items: center;
      width: 5.4rem;
      height: 5.4rem;
      margin-right: auto;
      border-radius: var(--tn-radius-s);
      background: var(--tn-surface-raised);
      font-size: 3rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceSelectorHeaderComponent {
  readonly group = input<Group | null>();
  readonly isHome = input(false);
  readonly navigationType = input<'DEVICES' | 'GROUPS'>('DEVICES');
  readonly backToHome = output();
  readonly selectGroupCommandType = output<GroupCommandPick>();

  protected readonly commands = [
    { type: 'LIGHTS', flag: 'hasLights' },
    { type: 'SHUTTERS', flag: 'hasShutters' },
    { type: 'THERMOSTATS', flag: 'hasThermostats' },
  ] as const;
}
