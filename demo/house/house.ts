import { dimmer, light } from './devices';
import { group } from './plan';

/** The home that people meet: three floors, and every kind of device somewhere in it. */
export const house = group('Home', [
  group('Ground floor', [
    group('Living room', [
      dimmer('Ceiling light', 60),
      dimmer('Floor lamp', 35),
      light('Bookshelf'),
    ]),
    group('Kitchen', [light('Worktop', true), dimmer('Dining table', 0)]),
    group('Hall', [light('Hall light')]),
  ]),
  group('Upstairs', [
    group('Bedroom', [dimmer('Bedside lamp', 0), light('Wardrobe')]),
    group('Children’s room', [light('Night light', true)]),
    group('Bathroom', [light('Mirror')]),
  ]),
  group('Basement', [
    group('Workshop', [light('Workbench')]),
    group('Laundry', [light('Laundry light')]),
  ]),
]);
