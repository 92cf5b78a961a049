/*
 * Registers Ionic's modal and popover elements when imported, and passes on the controllers that
 * open them.
 */
import { defineCustomElement as modal } from '@ionic/core/components/ion-modal.js';
import { defineCustomElement as popover } from '@ionic/core/components/ion-popover.js';
import { setUpIonic } from './ionic-set-up';

export { modalController, popoverController } from '@ionic/core/components';

setUpIonic(modal, popover);
