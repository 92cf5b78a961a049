import { initialize } from '@ionic/core/components';

/** Makes Ionic's elements known to the browser. */
export function setUpIonic(...definitions: (() => void)[]): void {
  document.documentElement.classList.add('ion-ce'); // else its elements stay hidden
  initialize({ mode: 'md', animated: !matchMedia('(prefers-reduced-motion: reduce)').matches });
  for (const define of definitions) define();
}
