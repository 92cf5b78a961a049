import { initialize } from '@ionic/core/components';

/** Registers Ionic's custom elements. */
export function setUpIonic(...definitions: (() => void)[]): void {
  document.documentElement.classList.add('ion-ce'); // without this class they stay hidden
  initialize({ mode: 'md', animated: !matchMedia('(prefers-reduced-motion: reduce)').matches });
  for (const define of definitions) define();
}
