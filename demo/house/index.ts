import { Item } from '../box/home';
import { automations } from './automations';
import { house } from './house';
import { measures } from './measures';
import { build } from './plan';
import { recordings } from './recordings';
import { services } from './services';

/** All items of a home, made anew for each box. */
export const furnish = (): Item[] =>
  structuredClone([...build(house), ...automations, ...measures, ...recordings(), ...services()]);
