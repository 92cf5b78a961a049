/*
 * Walks the tour of the whole home, separately from single rooms.
 */
import { walk } from './walk';

walk('whole-home');
