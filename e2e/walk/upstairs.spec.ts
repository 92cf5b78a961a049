/*
 * Walks the upstairs tour; `tours.spec.ts` expects this file's name to match.
 */
import { walk } from './walk';

walk('upstairs');
