import { ApplicationRef, Injectable, Injector, Type, createComponent, inject } from '@angular/core';
import type {
  ActionSheetOptions,
  AlertOptions,
  ModalOptions,
  PopoverOptions,
  ToastOptions,
} from '@ionic/core/components';

// What lies over the app is Ionic's. It is large, so it comes when it is needed.
const loadDialogs = () => import('./ionic-dialogs');
const loadViewFrames = () => import('./ionic-view-frames');

/** Fetches the dialogs ahead of their use: they must be able to tell that the network is gone. */
export function prefetchDialogs(): void {
  loadDialogs().catch((error) => console.log("The dialogs can't be loaded", error));
}

interface Controller<Options, Overlay> {
  create(options: Options): Promise<Overlay>;
  getTop(): Promise<Overlay | undefined>;
}

abstract class OverlayController<Options, Overlay extends HTMLElement> {
  private controller?: Controller<Options, Overlay>;

  protected abstract load(): Promise<Controller<Options, Overlay>>;

  /** The overlay shows once its `present` is called. */
  async create(options: Options): Promise<Overlay> {
    this.controller ??= await this.load();
    return this.controller.create(options);
  }

  /** The uppermost one of this kind that is shown. */
  async getTop(): Promise<Overlay | undefined> {
    return this.controller?.getTop();
  }
}

@Injectable({ providedIn: 'root' })
export class AlertController extends OverlayController<AlertOptions, HTMLIonAlertElement> {
  protected load = async () => (await loadDialogs()).alertController;

  /** Screen readers need a name for it, which Ionic takes from the title alone. */
  override create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const name = options.header ? {} : { htmlAttributes: { 'aria-label': options.message } };
    return super.create({ ...name, ...options });
  }
}

@Injectable({ providedIn: 'root' })
export class ToastController extends OverlayController<ToastOptions, HTMLIonToastElement> {
  protected load = async () => (await loadDialogs()).toastController;
}

@Injectable({ providedIn: 'root' })
export class ActionSheetController extends OverlayController<
  ActionSheetOptions,
  HTMLIonActionSheetElement
> {
  protected load = async () => (await loadDialogs()).actionSheetController;
}

/** An open popover or sheet. The view in it gets it by injection, to close itself with an answer. */
export abstract class OverlayRef<Answer = unknown> {
  /** Gives nothing if the user left without an answer. */
  abstract readonly closed: Promise<Answer | undefined>;
  abstract close(answer?: Answer): Promise<unknown>;
}

type Inputs = Record<string, unknown>;
type Frame = HTMLIonPopoverElement | HTMLIonModalElement;

/** Shows a view of the app over the screen. */
@Injectable({ providedIn: 'root' })
export class ViewOverlays {
  private readonly app = inject(ApplicationRef);

  /** Beside the control that was tapped, if the options hold its `event`. */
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

  /** Fills a phone's screen, and stands in the middle of a larger one. */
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
    shown.changeDetectorRef.detectChanges(); // a popover is placed by its size
    void overlay.closed.then(() => shown.destroy());
    await frame.present();
    return overlay;
  }
}
