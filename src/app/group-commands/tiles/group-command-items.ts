/*
 * Defines the list tiles for lights, shutters and thermostats, which show nothing until
 * `information()` has a value. Each passes itself to the shared item together with the state it
 * wants shown. The lights turn a missing `isOn` into false, as the disc would otherwise look
 * neither on nor off.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ALL_LIGHTS, ALL_SHUTTERS, ALL_THERMOSTATS } from '../kinds';
import { GenericGroupCommandItemComponent } from './generic-group-command-item.component';
import { GroupCommandTile } from './group-command-tile';

// Tiles in lists of devices: favourites, selection and sequences. Their input is a `groupId`

@Component({
  selector: 'gc-group-lights-item',
  imports: [GenericGroupCommandItemComponent],
  template: `
    @if (information(); as group) {
      <gc-generic-group-command-item
        [partOf]="this"
        [isOn]="!!group.isOn"
        [textOn]="!!group.isOn"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupLightsItemComponent extends GroupCommandTile {
  readonly kind = ALL_LIGHTS;
}

/**
 * With `isClosed` false, the item gets a half ring and `openColor`. With `isClosed` true, the
 * colour is undefined and the item falls back to the tile's own `color()`.
 */
@Component({
  selector: 'gc-group-shutters-item',
  imports: [GenericGroupCommandItemComponent],
  template: `
    @if (information(); as group) {
      <gc-generic-group-command-item
        [partOf]="this"
        [halfBorder]="!group.isClosed"
        [borderColor]="group.isClosed ? undefined : openColor"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupShuttersItemComponent extends GroupCommandTile {
  readonly kind = ALL_SHUTTERS;
  /** Colour of the half ring for open shutters. */
  protected readonly openColor = '#00aae1';
}

/**
 * Uses `information()` only to decide whether to appear, since thermostats have no common state to
 * pass on.
 */
@Component({
  selector: 'gc-group-thermostats-item',
  imports: [GenericGroupCommandItemComponent],
  template: `
    @if (information()) {
      <gc-generic-group-command-item [partOf]="this" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupThermostatsItemComponent extends GroupCommandTile {
  readonly kind = ALL_THERMOSTATS;
}
