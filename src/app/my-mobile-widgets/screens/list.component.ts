/*
 * Shows the buttons as tiles and sends the user to the page that fits the chosen one. The actions
 * come from the widget service as a signal, and a new one is created there before its setup
 * begins. From then on its id is handed along in the route, to the device selector, the action
 * page and the name page. A button that already has its target skips the selector.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { from, map } from 'rxjs';
import { isWatchPaired } from '../../../../plugins/varko-tavrino-watchplugin/tavrino-watch';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TabletService } from '../../tablet.service';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { MultilineDirective } from '../../tavrino/format/multiline.directive';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { MobileWidgetAction } from '../mobile-widget-action';
import { MobileWidgetService } from '../mobile-widget.service';
import { ActionTileComponent } from './action-tile.component';

/**
 * With 7 buttons an eighth can still be added; with 8 a message appears instead.
 */
const MOST_ACTIONS = 8;

/** The list of home-screen buttons, where new ones can be added. */
@Component({
  selector: 'mmw-my-mobile-widgets-list',
  imports: [
    ActionTileComponent,
    GenericSettingsMenuComponent,
    LoadingComponent,
    MultilineDirective,
    TranslatePipe,
  ],
  templateUrl: './list.component.html',
  styles: `
    .tn-tiles {
      align-items: start;
      padding-top: var(--tn-space);
    }
    .tn-tiles > button {
      display: grid;
      justify-items: center;
      gap: var(--tn-space-s);
      padding: 0;
      overflow-wrap: anywhere;
    }
    .tn-disc {
      width: 8rem;
      height: 8rem;
      font-size: 3.5rem;
    }

    .add {
      display: grid;
      place-items: center;
      width: 8rem;
      height: 8rem;
      border-radius: 50%;
      background: var(--tn-accent);
      color: var(--tn-on-accent);
      font-size: 3.5rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyMobileWidgetsListComponent {
  /**
   * Asked once, when the page is created, and undefined until the answer arrives.
   */
  protected readonly hasWatch = toSignal(from(isWatchPaired()));
  protected readonly isTabletLandscape = toSignal(this.tablet.isTabletLandscape);
  /**
   * False without a connection, and undefined until the stream has emitted.
   */
  protected readonly rememberMe = toSignal(
    inject(ServerManagerService).connectionInformation.pipe(
      map((connection) => !!connection?.server.rememberMe),
    ),
  );
  /**
   * Has a value from the start, so createWidget can read the length without a check. This needs
   * getActions to emit on subscription, otherwise toSignal throws.
   */
  protected readonly actions = toSignal(this.widgets.getActions(), { requireSync: true });

  constructor(
    protected readonly widgets: MobileWidgetService,
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
  ) {}

  /**
   * The limit is checked before the action is created, so a refused attempt leaves no unfinished
   * button behind.
   */
  protected createWidget(): void {
    if (this.actions().length < MOST_ACTIONS)
      this.openActionNavigation(this.widgets.createMobileWidgetAction());
    else this.popIns.showMessage('MOBILE_WIDGET.MAXIMUM_WIDGETS_NUMBER', true);
  }

  /**
   * The tile knows whether the target can be shown. A button without a target, or whose device is
   * gone or has not delivered its information yet, starts at the device selector. The others go
   * straight to the choice of the operation.
   */
  protected open(action: MobileWidgetAction, tile: ActionTileComponent): void {
    if (tile.isPlaceholder()) this.openActionNavigation(action);
    else void this.tablet.pushDetail('mobile-widget-action', [action.id]);
  }

  protected goToEdit(): void {
    void this.tablet.pushDetail('mobile-widget-edit');
  }

  /** Not by Back, which would return to the steps for adding the last button. */
  protected goToSettings(): void {
    void this.tablet.returnToMaster('settings');
  }

  /**
   * The second parameter is the path of groups, which is empty before a group has been opened.
   */
  private openActionNavigation({ id }: MobileWidgetAction): void {
    void this.tablet.pushDetail('mobile-widget-selector', [id, '']);
  }
}
