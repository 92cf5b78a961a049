/*
 * Provides a title bar whose optional buttons are switched on by inputs. Going back is handled
 * here through the tablet service, whereas cancelling, editing and deleting are left to the parent
 * through outputs. Deletion first passes through a confirmation dialog.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BackButtonComponent } from '../../controls/round-button/back-button.component';
import { CloseButtonComponent } from '../../controls/round-button/close-button.component';
import { DeleteButtonComponent } from '../../controls/round-button/delete-button.component';
import { TabletService } from '../../../tablet.service';
import { PopInService } from '../../services/pop-in.service';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';

/** The title bar of a screen, which handles the taps on its buttons. */
@Component({
  selector: 'tn-navbar',
  imports: [
    BackButtonComponent,
    CloseButtonComponent,
    DeleteButtonComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './navbar.component.html',
  host: { class: 'tn-title-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavbarComponent {
  readonly title = input<string>();
  /**
   * The optional buttons are off by default, so a screen has to ask for the ones it needs.
   */
  readonly showBackArrow = input(false);
  readonly showEditButton = input(false);
  readonly showTrash = input(false);

  readonly cancel = output();
  readonly edit = output();
  /** Emits after the user has confirmed the deletion. */
  readonly delete = output();

  constructor(
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
  ) {}

  protected goBack(): void {
    this.tablet.back();
  }

  /**
   * Removes nothing itself: the parent has to listen to the output and delete the item. The output
   * is emitted from the callback given to the dialog and not from the tap, so opening the dialog
   * has no effect on the item yet.
   */
  protected confirmDelete(): void {
    void this.popIns.showAlertModal(
      () => this.delete.emit(),
      null,
      'SEQUENCES.DELETE_ACTION',
      'CANCEL',
      'OK',
    );
  }
}
