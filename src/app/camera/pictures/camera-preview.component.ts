/*
 * Shows a camera's current picture as a button whose tap wakes the camera up, or a text if the
 * device's information reports no images. The picture stream pings the server, sends a wake-up and
 * then hands over to the polling loop, with the two refresh times from the configuration. Its
 * snapshots become a signal, and the loading picture fills in until the first one arrives.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { from, switchMap } from 'rxjs';
import { appConfiguration } from '../../app-configuration';
import { ServerService } from '../../server-service/server.service';
import { DeviceView } from '../../tavrino/device-views/device-view';
import { injectWatched } from '../watching';
import { LOADING_PICTURE, SnapshotLoopService } from './snapshot-loop.service';

/** The latest picture of a camera, in its widget. */
@Component({
  selector: 'ca-camera-preview',
  imports: [TranslatePipe],
  template: `
    @if (information()?.isImage) {
      <button type="button" class="screen" (tap)="wakeCameraUp()">
        <img [src]="snapshot()?.url ?? defaultImageUri" [alt]="'CAMERA.WAKE_UP' | translate" />
        @if (snapshot()?.hasFailed) {
          <span>{{ 'CAMERA.NO_ANSWER' | translate }}</span>
        }
      </button>
    } @else {
      <p class="screen" tabindex="0">{{ 'CAMERA_NO_IMAGE_BY_IMAGE' | translate }}</p>
    }
  `,
  styles: "@use '../screen';",
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraPreviewComponent extends DeviceView {
  private readonly session = inject(ServerService);
  private readonly loop = inject(SnapshotLoopService);

  protected readonly defaultImageUri = LOADING_PICTURE;
  protected readonly snapshot = toSignal(injectWatched(() => this.pictures()));

  protected wakeCameraUp(): void {
    this.device().wakeCameraUp().catch(console.log);
  }

  private pictures() {
    const { cameraWidgetRefreshTime, cameraWidgetErrorRefreshTime } = appConfiguration;
    return from(this.session.pingServer()).pipe(
      switchMap(() => {
        // Not awaited: polling begins whether or not the camera wakes up, and a failed wake-up is
        // only logged, so it doesn't end the stream of pictures.
        this.wakeCameraUp();
        return this.loop.pictures(
          this.device(),
          cameraWidgetRefreshTime,
          cameraWidgetErrorRefreshTime,
        );
      }),
    );
  }
}
