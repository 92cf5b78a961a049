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

/** The page around every settings page. */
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
  /** The page lies beside the one it was opened from: there is nothing to go back to. */
  readonly hideBackArrow = input(false, { transform: booleanAttribute });

  /** A page that listens takes the step back itself; only this kind of output knows whether one does. */
  @Output() readonly backPressedEmitter = new EventEmitter<object>();

  constructor(private readonly tablet: TabletService) {}

  protected backPressed(): void {
    if (this.backPressedEmitter.observed) this.backPressedEmitter.emit({});
    else this.tablet.back();
  }

  protected closePressed(): void {
    if (this.hideBackArrow()) void this.tablet.popDetail();
    else void this.tablet.pushMaster('dashboard');
  }
}
