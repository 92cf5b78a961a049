/*
 * Registers Ionic's action sheet, alert and toast elements as soon as it is imported, and passes
 * on the controllers that create them.
 */
import { defineCustomElement as actionSheet } from '@ionic/core/components/ion-action-sheet.js';
import { defineCustomElement as alert } from '@ionic/core/components/ion-alert.js';
import { defineCustomElement as toast } from '@ionic/core/components/ion-toast.js';
import { setUpIonic } from './ionic-set-up';

export { actionSheetController, alertController, toastController } from '@ionic/core/components';

setUpIonic(actionSheet, alert, toast);
