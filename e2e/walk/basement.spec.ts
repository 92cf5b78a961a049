/*
 * Walks the basement tour in a file of its own.
 */
import { walk } from './walk';

walk('basement');
