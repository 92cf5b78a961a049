import { EnvironmentProviders, provideAppInitializer } from '@angular/core';
import { initialize } from '@ionic/core/components';

/** Ionic's own set-up would add its modal windows and popovers to the first download; the app has none. */
export const provideIonic = (): EnvironmentProviders =>
  provideAppInitializer(() => {
    document.documentElement.classList.add('ion-ce'); // else its elements stay hidden
    initialize({ mode: 'md' });
  });
