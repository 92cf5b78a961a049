import { provideTranslateService } from '@ngx-translate/core';
import { provideGestures } from '../app/tavrino/gestures/provide-gestures';
import { providePlatform } from '../platform/provide-platform';

/** What every view needs in a test. Texts show as their keys. */
export const provideViews = () => [
  providePlatform(),
  provideGestures(),
  provideTranslateService({ lang: 'en' }),
];
