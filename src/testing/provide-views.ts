import { provideTranslateService } from '@ngx-translate/core';
import { provideGestures } from '../app/tavrino/gestures/provide-gestures';
import { providePlatform } from '../platform/provide-platform';

/** Providers that every view needs in a test. Texts are shown as keys. */
export const provideViews = () => [
  providePlatform(),
  provideGestures(),
  provideTranslateService({ lang: 'en' }),
];
