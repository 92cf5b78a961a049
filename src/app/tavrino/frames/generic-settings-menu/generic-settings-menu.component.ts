import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Output,
  booleanAttribute,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../../tablet.service';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';

/** The page around every settings page. */
@Component({
  selector: 'tn-generic-settings-menu',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    <div class="tn-title-bar">
      <tn-round-button
        icon="tn-icon-interface-chevron-left icon-color-grey"
        size="small"
        color="transparent"
        [style.visibility]="hideBackArrow() ? 'hidden' : null"
        [label]="'BACK' | translate"
        (action)="backPressed()"
      />
      <h1>
        {{ title() }}
        @if (subTitle(); as subTitle) {
          <small>{{ subTitle }}</small>
        }
      </h1>
      <tn-round-button
        icon="tn-icon-interface-close icon-color-grey"
        size="small"
        color="transparent"
        [label]="'CLOSE' | translate"
        (action)="closePressed()"
      />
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

  constructor(
    private readonly tablet: TabletService,
    private readonly location: Location,
  ) {}

  protected backPressed(): void {
    if (this.backPressedEmitter.observed) this.backPressedEmitter.emit({});
    else this.location.back();
  }

  protected closePressed(): void {
    if (this.hideBackArrow()) void this.tablet.popDetail();
    else void this.tablet.pushMaster('dashboard');
  }
}
