/*
 * Walks the garden tour, as the default "phone" visitor.
 */
import { walk } from './walk';

walk('garden');
