/*
 * Walks the side menu's tour in each language and size of `walk`.
 */
import { walk } from './walk';

walk('side-menu');
