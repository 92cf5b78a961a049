import { NativeBridge } from '../../src/platform/native-bridge';

declare global {
  interface Window {
    /** Only the phone's container publishes it: `varko-tavrino-watchplugin.TavrinoWatch`. */
    TavrinoWatch?: ReturnType<typeof watchBridge>;
  }
}

export const watchBridge = (bridge: NativeBridge) => ({
  /** The answer is "true" when a watch is paired with the phone. */
  isPaired(text: string, success: (answer: string) => void, failure: (error: unknown) => void) {
    bridge.exec(success, failure, 'TavrinoWatch', 'isPaired', [text]);
  },
});

/** False without the bridge, and when it fails. */
export const isWatchPaired = () =>
  new Promise<boolean>((resolve, reject) => {
    if (!window.TavrinoWatch) return resolve(false);
    window.TavrinoWatch.isPaired('', (answer) => resolve(answer === 'true'), reject);
  }).catch((error) => {
    console.log(error);
    return false;
  });
