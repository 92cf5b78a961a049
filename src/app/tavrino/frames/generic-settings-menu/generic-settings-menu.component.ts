/*
 * Lays out a settings page with a title bar, scrolling content and an optional action bar, and
 * decides where its two buttons lead. Whether the back arrow is hidden also changes what the close
 * button does, because such a page occupies the detail pane beside its opener.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Output,
  booleanAttribute,
  input,
} from '@angular/core';
import { TabletService } from '../../../tablet.service';
import { BackButtonComponent } from '../../controls/round-button/back-button.component';
import { CloseButtonComponent } from '../../controls/round-button/close-button.component';

/** The frame of all settings pages. */
@Component({
  selector: 'tn-generic-settings-menu',
  imports: [BackButtonComponent, CloseButtonComponent],
  template: `
    <div class="tn-title-bar">
      <tn-back-button
        [style.visibility]="hideBackArrow() ? 'hidden' : null"
        (action)="backPressed()"
      />
      <h1>
        {{ title() }}
        @if (subTitle(); as subTitle) {
          <small>{{ subTitle }}</small>
        }
      </h1>
      <tn-close-button (action)="closePressed()" />
    </div>
    <div class="tn-scroll tn-content"><ng-content /></div>
    <ng-content select=".tn-action-bar" />
  `,
  styleUrl: './generic-settings-menu.component.scss',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericSettingsMenuComponent {
  readonly title = input<string>();
  readonly subTitle = input<string>();
  /** For pages shown beside the one that opened them, where Back would be pointless. */
  readonly hideBackArrow = input(false, { transform: booleanAttribute });

  /** A page that listens handles Back itself. `EventEmitter`, since `output()` can't tell whether one does. */
  @Output() readonly backPressedEmitter = new EventEmitter<object>();

  constructor(private readonly tablet: TabletService) {}

  /**
   * With a listener bound, the tablet service isn't called at all, so the listening page has to
   * navigate itself. Without one, the tablet goes back.
   */
  protected backPressed(): void {
    if (this.backPressedEmitter.observed) this.backPressedEmitter.emit({});
    else this.tablet.back();
  }

  /**
   * A page beside its opener removes only itself from the detail pane. Any other page leaves the
   * settings altogether and opens the dashboard.
   */
  protected closePressed(): void {
    if (this.hideBackArrow()) void this.tablet.popDetail();
    else void this.tablet.pushMaster('dashboard');
  }
}
