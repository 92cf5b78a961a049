/*
 * Walks the ground floor tour; the name must be a key of `TOURS`.
 */
import { walk } from './walk';

walk('ground-floor');
