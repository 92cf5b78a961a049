import { Browser, chromium } from 'playwright-core';

const UNWANTED_FEATURES = [
  // For each new window Chromium draws its address bar's lists, as pages that cost more than the app
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxFullPopup',
  'InitialWebUI',
  'WebUIReloadButton',
  'SpareRendererForSitePerProcess',
  // This list takes the place of Playwright's own, which needs these
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'MediaRouter',
  'PaintHolding',
  'Translate',
];

/** Chromium, with a webcam that shows a test picture. */
export function launchBrowser(): Promise<Browser> {
  return chromium.launch({
    executablePath: process.env['CHROMIUM'] ?? '/usr/bin/chromium',
    args: [
      '--disable-gpu',
      '--host-resolver-rules=MAP *.test 127.0.0.1',
      '--use-fake-device-for-media-stream',
      `--disable-features=${UNWANTED_FEATURES.join()}`,
    ],
  });
}
