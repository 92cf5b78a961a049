/*
 * Keeps toasts and alerts as plain objects, so that a test can read their options and press their
 * buttons. `create` only builds an overlay; `present` adds it to the list `shown`, and `dismiss`
 * removes it and resolves the promise that `onDidDismiss` returns.
 */
import type { AlertButton, AlertOptions, ToastOptions } from '@ionic/core/components';

type Options = Omit<AlertOptions & ToastOptions, 'buttons'> & { buttons?: AlertButton[] };

class FakeOverlay {
  private close!: () => void;
  /**
   * The promise runs its callback at once, so `close` is set as soon as the overlay exists.
   */
  private readonly closed = new Promise<void>((resolve) => (this.close = resolve));

  constructor(
    readonly options: Options,
    private readonly overlays: FakeOverlays,
  ) {}

  async present(): Promise<void> {
    this.overlays.shown.push(this);
  }

  async dismiss(): Promise<void> {
    this.overlays.shown = this.overlays.shown.filter((overlay) => overlay !== this);
    this.close();
    await this.closed;
  }

  onDidDismiss(): Promise<void> {
    return this.closed;
  }

  /** Presses the button with this label. */
  async tap(label: string): Promise<void> {
    const button = this.options.buttons?.find(({ text }) => text === label);
    if (!button) throw new Error(`There is no button ${label}`);
    // Only a handler that returns exactly false keeps the overlay open.
    if (button.handler?.(undefined) !== false) await this.dismiss();
  }
}

/** Replaces Ionic's toast and alert controllers, which need a real browser. */
export class FakeOverlays {
  shown: FakeOverlay[] = [];

  async create(options: Options): Promise<FakeOverlay> {
    return new FakeOverlay(options, this);
  }

  async getTop(): Promise<FakeOverlay | undefined> {
    return this.shown.at(-1);
  }
}
