/*
 * Assembles the complete item list of one box from the built house, the automations, measures,
 * files and services.
 */
import { Item } from '../box/home';
import { automations } from './automations';
import { house } from './house';
import { measures } from './measures';
import { build } from './plan';
import { recordings, roomPictures } from './recordings';
import { services } from './services';

/** Creates all items of a home; called for each box. */
export function furnish(): Item[] {
  const built = build(house);
  // The pictures are found in the built items, so build has to run first.
  const files = [...recordings(), ...roomPictures(built)];
  // The house, automations and measures are created once per module. The deep copy keeps a change
  // in one box from reaching another.
  return structuredClone([...built, ...automations, ...measures, ...files, ...services()]);
}
