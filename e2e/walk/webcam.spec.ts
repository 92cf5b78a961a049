/*
 * Walks the webcam tour as "desktop" instead of the default "phone".
 */
import { walk } from './walk';

walk('webcam', 'desktop');
