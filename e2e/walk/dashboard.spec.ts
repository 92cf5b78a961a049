/*
 * Walks the dashboard tour, for which `walk` first adds every widget.
 */
import { walk } from './walk';

walk('dashboard');
