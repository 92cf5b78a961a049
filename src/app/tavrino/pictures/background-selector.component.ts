/*
 * Lists the places a picture can come from and turns the chosen one into an event. Gallery, icons
 * and the camera view without a phone camera are passed on to the parent, while the phone's camera
 * or library and the file dialog are handled here and end in `selectBackground`. Whether a
 * `Camera` was injected decides between the two ways.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Optional, Output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, catchError, defer } from 'rxjs';
import { Camera, PictureOptions } from '../../../platform/camera';
import { FileDialog } from '../../../platform/file-dialog';
import { StatusBar, remeasureWebView } from '../../../platform/status-bar';
import { Webcam } from '../../../platform/webcam';

export interface PictureChoice {
  /** URL of the picture. */
  backgroundPath: string;
  /**
   * Tells the parent what the path holds: `base64` for picture data within the URL itself, `url`
   * for a path from the file dialog.
   */
  encode: 'base64' | 'url';
}

const FROM_LIBRARY: PictureOptions = { source: 'library', quality: 50, correctOrientation: true };
/**
 * The spread comes first, so that `source` replaces `library`. Quality and orientation are taken
 * over from there.
 */
const FROM_CAMERA: PictureOptions = {
  ...FROM_LIBRARY,
  source: 'camera',
  encoding: 'jpeg',
  direction: 'back',
  allowEdit: false,
};

/** Offers the sources of a picture: gallery, camera or file. The parent component stores the picture. */
@Component({
  selector: 'tn-background-selector',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="tn-row link" (tap)="goToDefaultGallery.emit()">
      <i class="tn-icon-interface-gallery-video"></i
      ><span class="tn-row-text"
        >{{ 'BACKGROUND.SELECT_PICTURE' | translate
        }}<small>{{ 'BACKGROUND.YOUR_DEFAULT_GALLERY' | translate }}</small></span
      >
    </button>
    <button type="button" class="tn-row link" (tap)="pickFromDevice()">
      <i class="tn-icon-interface-folder"></i
      ><span class="tn-row-text"
        >{{ 'BACKGROUND.SELECT_PICTURE' | translate
        }}<small>{{ 'BACKGROUND.YOUR_PERSONAL_GALLERY' | translate }}</small></span
      >
    </button>
    @if (canTakePictureBoolean()) {
      <button type="button" class="tn-row link" (tap)="pickFromDevice('camera')">
        <i class="tn-icon-interface-photo"></i
        ><span class="tn-row-text"
          >{{ 'BACKGROUND.TAKE_PICTURE' | translate
          }}<small>{{ 'BACKGROUND.YOUR_MOBILE' | translate }}</small></span
        >
      </button>
    }
    @if (goToCustomIcons.observed) {
      <button type="button" class="tn-row link" (tap)="goToCustomIcons.emit()">
        <i class="tn-icon-interface-select-icons"></i
        ><span class="tn-row-text"
          >{{ 'BACKGROUND.SELECT_ICON' | translate
          }}<small>{{ 'BACKGROUND.YOUR_DEFAULT_GALLERY' | translate }}</small></span
        >
      </button>
    }
  `,
  styles: ':host { display: block }',
  host: { class: 'tn-list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackgroundSelectorComponent {
  // `EventEmitter`, since `output()` can't tell whether anyone listens, and throws after the view is destroyed
  @Output() readonly goToDefaultGallery = new EventEmitter<void>();
  /**
   * Emitted when a picture is to be taken but no `Camera` was injected. This component then takes
   * none itself.
   */
  @Output() readonly goToCorePlatformCamera = new EventEmitter<void>();
  /**
   * The row for icons appears if the parent listens to this output.
   */
  @Output() readonly goToCustomIcons = new EventEmitter<void>();
  /**
   * Stays silent if the user picks nothing, so a parent must not wait for it.
   */
  @Output() readonly selectBackground = new EventEmitter<PictureChoice>();

  /**
   * Undefined until the answer arrives and also after an error, which both hide the camera row.
   * The async function turns a thrown error into a rejection that `catchError` can handle. The
   * webcam is asked if there is no `Camera`; a `Camera` that answers false isn't overruled, since
   * `??` passes over null and undefined alone.
   */
  protected readonly canTakePictureBoolean = toSignal(
    defer(async () => this.camera?.canTakePicture() ?? this.webcam.isSupported).pipe(
      catchError(() => EMPTY),
    ),
  );

  /**
   * `Camera` is optional, and null selects the file dialog and the parent's camera view.
   */
  constructor(
    @Optional() private readonly camera: Camera | null,
    private readonly webcam: Webcam,
    private readonly fileDialog: FileDialog,
    private readonly statusBar: StatusBar,
  ) {}

  /**
   * Without a type the picture comes from the library or a file. `type` is tested after `camera`,
   * so a phone uses its own camera and doesn't emit `goToCorePlatformCamera`.
   */
  protected async pickFromDevice(type?: 'camera'): Promise<void> {
    if (this.camera) await this.pickOnPhone(this.camera, type ? FROM_CAMERA : FROM_LIBRARY);
    else if (type) this.goToCorePlatformCamera.emit();
    else await this.pickFile();
  }

  private async pickFile(): Promise<void> {
    // The extensions limit what the dialog offers; the path is passed on without a look at the
    // file.
    const path = await this.fileDialog.open({ name: 'Images', extensions: ['jpg', 'jpeg', 'png'] });
    if (path) this.selectBackground.emit({ backgroundPath: path, encode: 'url' });
  }

  private async pickOnPhone(camera: Camera, options: PictureOptions): Promise<void> {
    // A rejection counts as no picture: the method ends quietly and the previous background stays.
    const data = await camera.getPicture(options).catch(() => undefined);
    if (!data) return;
    this.selectBackground.emit({
      backgroundPath: `data:image/png;base64,${data}`,
      encode: 'base64',
    });
    // `emit` calls its listeners synchronously, so they have received the picture before the view
    // is measured again. Without a picture this step is skipped.
    remeasureWebView(this.statusBar);
  }
}
