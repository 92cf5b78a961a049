/*
 * Walks the tour of the sequences, beside the other tours.
 */
import { walk } from './walk';

walk('sequences');
