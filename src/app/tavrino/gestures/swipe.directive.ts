import { Directive } from '@angular/core';

/**
 * Marks an element that can be swiped or pinched. The events (`swipeDown`, `swipeUp`, `swipeLeft`,
 * `swipeRight`, `pinchstart`, `pinch`, `pinchend`) come from the gesture plugin, so no outputs are declared here.
 */
@Directive({ selector: '[tnSwipe]' })
export class SwipeDirective {}
