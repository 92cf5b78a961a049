/*
 * Supplies the list of placed sequences and creates new ones. Creation runs in a fixed order,
 * since each later step needs the id from the first: the device service creates the sequence, the
 * groups service places it, and the tablet service opens it in the editor. A flag blocks further
 * taps during this time and shortly afterwards.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { injectIsShown } from '../../panes/page-state';
import { DeviceService } from '../../services-api/devices/device.service';
import { TabletService } from '../../tablet.service';
import { ToolbarToggleWidgetsComponent } from '../../tavrino/controls/toolbar-toggle-widgets/toolbar-toggle-widgets.component';
import { MultilineDirective } from '../../tavrino/format/multiline.directive';
import { MasterPageComponent } from '../../tavrino/frames/master-page/master-page.component';
import { NoItemsComponent } from '../../tavrino/frames/no-items/no-items.component';
import { DOUBLE_TAP_TIME } from '../../tavrino/gestures/tap-guard';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { WidgetLoaderComponent } from '../../tavrino/loaders/widget-loader.component';
import { SequenceGroupsService } from '../sequence-groups.service';

/** The page with all sequences, where new ones can be created. */
@Component({
  selector: 'sq-sequence-list',
  imports: [
    MasterPageComponent,
    MultilineDirective,
    NoItemsComponent,
    ProductItemLoaderComponent,
    ToolbarToggleWidgetsComponent,
    TranslatePipe,
    WidgetLoaderComponent,
  ],
  templateUrl: './sequence-list.component.html',
  styles: `
    .tools {
      align-items: start;
      margin-bottom: var(--tn-space-l);
    }

    tn-toolbar-toggle-widgets {
      grid-column: 2 / -1;
      justify-self: end;
    }

    .create {
      display: grid;
      justify-items: center;
      gap: var(--tn-space-s);
      padding: 0;
      color: var(--tn-accent);

      &:disabled {
        opacity: 0.5;
      }
    }

    .create .tn-disc {
      --tn-ring: var(--tn-accent);

      width: 8rem;
      height: 8rem;
      font-size: 4rem;
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceListComponent {
  /**
   * Needs `placing` to be assigned before this initializer runs, which TypeScript does for
   * parameter properties unless it emits native class fields.
   */
  protected readonly sequences = toSignal(this.placing.getPlacedSequences());
  /** Undefined until the stored choice has been read. */
  protected readonly viewType = signal<string | undefined>(undefined);
  /**
   * True from the first tap until `DOUBLE_TAP_TIME` after the creation has ended, whether it
   * succeeded or failed.
   */
  protected readonly isCreating = signal(false);
  private readonly isShown = injectIsShown();

  constructor(
    private readonly devices: DeviceService,
    private readonly placing: SequenceGroupsService,
    private readonly tablet: TabletService,
    private readonly translate: TranslateService,
  ) {}

  protected async openCreateVestrobePage(): Promise<void> {
    if (this.isCreating()) return;
    // Has to come before the first `await`, otherwise a second tap would pass the check above.
    this.isCreating.set(true);
    try {
      // `SequenceNameComponent` compares the name with the text of this same key to select it on
      // focus, so both places must use one key.
      const itemName = this.translate.instant('SEQUENCES.SEQUENCE_DEFAULT_TITLE');
      const id = await this.devices.createVestrobe({
        itemName,
        triggers: [],
        conditions: [],
        actions: [],
      });
      // Not awaited, so that opening the editor doesn't wait for it.
      void this.devices.get(id)!.setExternalAccess(true);
      const homeId = await this.placing.add(id);
      // The user may have left the page during the waits above; then the sequence is kept, but the
      // editor doesn't open. The address needs a group, so it doesn't open without `homeId`
      // either.
      if (homeId && this.isShown()) await this.tablet.pushDetail('sequence-main', [id, homeId]);
    } catch {
      // The error has been shown to the user
    } finally {
      // On a tablet, the second tap of a double tap would create another one
      setTimeout(() => this.isCreating.set(false), DOUBLE_TAP_TIME);
    }
  }
}
