import { Browser, chromium } from 'playwright-core';
import { findChromium } from '../scripts/install.mjs';

const UNWANTED_FEATURES = [
  // Otherwise Chromium renders pages for its address bar in each new window, which take longer than the app
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxFullPopup',
  'InitialWebUI',
  'WebUIReloadButton',
  'SpareRendererForSitePerProcess',
  // Playwright's own list, which this one replaces
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'MediaRouter',
  'PaintHolding',
  'Translate',
];

/** Starts Chromium with a simulated webcam. */
export function launchBrowser(...flags: string[]): Promise<Browser> {
  return chromium.launch({
    executablePath: findChromium(),
    args: [
      '--disable-gpu',
      '--host-resolver-rules=MAP *.test 127.0.0.1',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--disable-features=${UNWANTED_FEATURES.join()}`,
      ...flags,
    ],
  });
}
