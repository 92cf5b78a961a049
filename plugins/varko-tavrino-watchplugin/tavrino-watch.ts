import { NativeBridge } from '../../src/platform/native-bridge';

declare global {
  interface Window {
    /** Set by the phone's container only, as `varko-tavrino-watchplugin.TavrinoWatch`. */
    TavrinoWatch?: ReturnType<typeof watchBridge>;
  }
}

export const watchBridge = (bridge: NativeBridge) => ({
  /** Calls `success` with "true" if a watch is paired with the phone. */
  isPaired(text: string, success: (answer: string) => void, failure: (error: unknown) => void) {
    bridge.exec(success, failure, 'TavrinoWatch', 'isPaired', [text]);
  },
});

/** Also false without the plugin or if it fails. */
export const isWatchPaired = () =>
  new Promise<boolean>((resolve, reject) => {
    if (!window.TavrinoWatch) return resolve(false);
    window.TavrinoWatch.isPaired('', (answer) => resolve(answer === 'true'), reject);
  }).catch((error) => {
    console.log(error);
    return false;
  });
