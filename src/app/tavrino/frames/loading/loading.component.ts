import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in the middle of a screen that has nothing to show yet. */
@Component({
  selector: 'tn-loading',
  imports: [IonSpinner, TranslatePipe],
  template: `<ion-spinner name="crescent" [attr.aria-label]="'PEXO_LIB.LOADING' | translate" />`,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      pointer-events: none;
    }

    ion-spinner {
      width: 5.6rem;
      height: 5.6rem;
      color: var(--tn-accent);
    }
  `,
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingComponent {}
