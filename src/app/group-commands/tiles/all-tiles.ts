/*
 * Defines three tiles that differ only in their kind and in the part of the room's state they
 * show. Each passes itself as `partOf` to the shared item, which reads the kind, the room and the
 * display options from it and handles the gestures.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ALL_LIGHTS, ALL_SHUTTERS, ALL_THERMOSTATS } from '../kinds';
import { GenericGroupCommandItemComponent } from './generic-group-command-item.component';
import { GroupCommandTile } from './group-command-tile';

// Tiles in the header of a room's page. Their input is the `group`

@Component({
  selector: 'gc-all-lights',
  imports: [GenericGroupCommandItemComponent],
  template: `
    @if (information(); as group) {
      <gc-generic-group-command-item [partOf]="this" [isOn]="!!group.isOn" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllLightsComponent extends GroupCommandTile {
  readonly kind = ALL_LIGHTS;
}

/**
 * A half ring appears whenever `isClosed` is not true, but the disc drops it again while the state
 * is unknown.
 */
@Component({
  selector: 'gc-all-shutters',
  imports: [GenericGroupCommandItemComponent],
  template: `
    @if (information(); as group) {
      <gc-generic-group-command-item [partOf]="this" [halfBorder]="!group.isClosed" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllShuttersComponent extends GroupCommandTile {
  readonly kind = ALL_SHUTTERS;
}

/**
 * Has no state to read, so it does not wait for `information()`. Until that arrives, the button's
 * label is the command's name alone.
 */
@Component({
  selector: 'gc-all-thermostats',
  imports: [GenericGroupCommandItemComponent],
  template: ` <gc-generic-group-command-item [partOf]="this" /> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllThermostatsComponent extends GroupCommandTile {
  readonly kind = ALL_THERMOSTATS;
}
