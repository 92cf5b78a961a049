import { Directive } from '@angular/core';

/**
 * Marks an element that is swiped or pinched. The gesture plugin serves its listeners (`swipeDown`,
 * `swipeUp`, `swipeLeft`, `swipeRight`, `pinchstart`, `pinch`, `pinchend`); outputs of these names
 * would only hide the events' type.
 */
@Directive({ selector: '[tnSwipe]' })
export class SwipeDirective {}
