import { Item } from '../home';
import { house } from './house';
import { build } from './plan';
import { services } from './services';

export const furnish = (): Item[] => structuredClone([...build(house), ...services()]);
