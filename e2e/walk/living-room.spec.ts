/*
 * Walks the living room tour, apart from the other rooms' tours.
 */
import { walk } from './walk';

walk('living-room');
