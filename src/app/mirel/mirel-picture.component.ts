/*
 * Shows a sample image as a button that leads to the embedded page. The label sits on the button,
 * so the image has an empty `alt`, and it ignores pointer events so that the button receives them.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceView } from '../tavrino/device-views/device-view';

/** A picture of the energy manager's page, which opens the page itself. */
@Component({
  selector: 'mr-mirel-picture',
  imports: [TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'MIREL.SHOW' | translate" (tap)="openMirel()">
      <img src="./assets/images/mirel/mirel_sample.png" alt="" width="720" height="320" />
    </button>
  `,
  styles: `
    button {
      display: block;
      padding: 0;
      border-radius: var(--tn-radius-s);
    }

    img {
      display: block;
      width: 100%;
      height: auto;
      border-radius: inherit;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MirelPictureComponent extends DeviceView {
  /**
   * Passes the id along, from which `MirelIframeComponent` looks up the device again.
   */
  protected openMirel(): void {
    void this.tablet.pushActions('mirel-iframe', [this.device().id]);
  }
}
