/*
 * Walks the settings tour, starting at the place `TOURS` holds for it.
 */
import { walk } from './walk';

walk('settings');
