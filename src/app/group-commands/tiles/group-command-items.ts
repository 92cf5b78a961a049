import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ALL_LIGHTS, ALL_SHUTTERS, ALL_THERMOSTATS } from '../kinds';
import { GenericGroupCommandItemComponent } from './generic-group-command-item.component';
import { GroupCommandTile } from './group-command-tile';

// The commands among the tiles of devices: in favourites, choosers and sequences. They are given a `groupId`.

@Component({
  selector: 'gc-group-lights-item',
  imports: [GenericGroupCommandItemComponent],
  template: `
    @if (information(); as group) {
      <gc-generic-group-command-item
        [partOf]="this"
        [isOn]="!group.isLightStateKnown || !!group.isOn"
        [textOn]="!!group.isOn"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupLightsItemComponent extends GroupCommandTile {
  readonly kind = ALL_LIGHTS;
}

@Component({
  selector: 'gc-group-shutters-item',
  imports: [GenericGroupCommandItemComponent],
  template: `
    @if (information(); as group) {
      <gc-generic-group-command-item
        [partOf]="this"
        [halfBorder]="!group.isClosed"
        [borderColor]="group.isShutterStateKnown && !group.isClosed ? knownOpen : undefined"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupShuttersItemComponent extends GroupCommandTile {
  readonly kind = ALL_SHUTTERS;
  /** Tells open shutters from those of unknown state, which have half a ring too. */
  protected readonly knownOpen = '#00aae1';
}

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
