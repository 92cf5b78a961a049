import { ApplicationRef, Injectable, Injector, Type, createComponent } from '@angular/core';
import type {
  ActionSheetOptions,
  AlertOptions,
  ModalOptions,
  PopoverOptions,
  ToastOptions,
} from '@ionic/core/components';
import { loadCode } from './later-code';
import { untilLoaded } from './until-loaded';
import { keepOffControls } from './toast-place';

// Dialogs, toasts and popovers are Ionic's, which is large and therefore loaded on first use
const importDialogs = () => import('./ionic-dialogs');
const loadDialogs = () => loadCode(importDialogs);
const loadViewFrames = () => loadCode(() => import('./ionic-view-frames'));

/** Loads the dialogs ahead of their use, so that error messages work without a network. */
export function prefetchDialogs(): void {
  untilLoaded(importDialogs).subscribe();
}

interface Controller<Options, Overlay> {
  create(options: Options): Promise<Overlay>;
  getTop(): Promise<Overlay | undefined>;
}

abstract class OverlayController<Options, Overlay extends HTMLElement> {
  private controller?: Controller<Options, Overlay>;

  protected abstract load(): Promise<Controller<Options, Overlay>>;

  /** The overlay appears when its `present` is called. */
  async create(options: Options): Promise<Overlay> {
    this.controller ??= await this.load();
    return this.controller.create(options);
  }

  /** The topmost open overlay of this kind. */
  async getTop(): Promise<Overlay | undefined> {
    return this.controller?.getTop();
  }
}

@Injectable({ providedIn: 'root' })
export class AlertController extends OverlayController<AlertOptions, HTMLIonAlertElement> {
  protected load = async () => (await loadDialogs()).alertController;

  /** Adds a name for screen readers, since Ionic sets one only for dialogs with a title. */
  override create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const name = options.header ? {} : { htmlAttributes: { 'aria-label': options.message } };
    return super.create({ ...name, ...options });
  }
}

@Injectable({ providedIn: 'root' })
export class ToastController extends OverlayController<ToastOptions, HTMLIonToastElement> {
  protected load = async () => (await loadDialogs()).toastController;

  override async create(options: ToastOptions): Promise<HTMLIonToastElement> {
    const toast = await super.create(options);
    const place = keepOffControls(toast);
    void toast.onDidDismiss().then(() => place.unsubscribe());
    return toast;
  }
}

@Injectable({ providedIn: 'root' })
export class ActionSheetController extends OverlayController<
  ActionSheetOptions,
  HTMLIonActionSheetElement
> {
  protected load = async () => (await loadDialogs()).actionSheetController;
}

/** An open popover or sheet. The view inside injects it to close itself and return a result. */
export abstract class OverlayRef<Answer = unknown> {
  /** Resolves to the result, or undefined if the user closed the overlay. */
  abstract readonly closed: Promise<Answer | undefined>;
  abstract close(answer?: Answer): Promise<unknown>;
}

type Inputs = Record<string, unknown>;
type Frame = HTMLIonPopoverElement | HTMLIonModalElement;

/** Shows a component in a popover or sheet. */
@Injectable({ providedIn: 'root' })
export class ViewOverlays {
  constructor(private readonly app: ApplicationRef) {}

  /** Opens beside the tapped control if the options contain the `event`. */
  async popover<Answer>(
    view: Type<unknown>,
    inputs: Inputs = {},
    options: Partial<PopoverOptions> = {},
  ): Promise<OverlayRef<Answer>> {
    const { popoverController } = await loadViewFrames();
    return this.show(view, inputs, (component) =>
      popoverController.create({
        showBackdrop: false,
        ...options,
        htmlAttributes: { role: 'dialog', ...options.htmlAttributes },
        component,
      }),
    );
  }

  /** Full screen on a phone; a dialog in the centre of larger screens. */
  async sheet<Answer>(
    view: Type<unknown>,
    inputs: Inputs = {},
    options: Partial<ModalOptions> = {},
  ): Promise<OverlayRef<Answer>> {
    const { modalController } = await loadViewFrames();
    return this.show(view, inputs, (component) =>
      modalController.create({ ...options, component }),
    );
  }

  private async show<Answer>(
    view: Type<unknown>,
    inputs: Inputs,
    createFrame: (content: HTMLElement) => Promise<Frame>,
  ): Promise<OverlayRef<Answer>> {
    const content = document.createElement('div');
    content.className = 'overlay-content';
    const frame = await createFrame(content);
    const overlay: OverlayRef<Answer> = {
      closed: frame.onDidDismiss().then(({ data }) => data),
      close: (answer) => frame.dismiss(answer),
    };
    const shown = createComponent(view, {
      environmentInjector: this.app.injector,
      elementInjector: Injector.create({ providers: [{ provide: OverlayRef, useValue: overlay }] }),
    });
    for (const [name, value] of Object.entries(inputs)) shown.setInput(name, value);
    content.append(shown.location.nativeElement);
    this.app.attachView(shown.hostView);
    shown.changeDetectorRef.detectChanges(); // Ionic needs the size to position a popover
    void overlay.closed.then(() => shown.destroy());
    await frame.present();
    return overlay;
  }
}
