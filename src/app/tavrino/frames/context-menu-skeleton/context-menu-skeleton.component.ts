import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../../tablet.service';
import { SwipeDirective } from '../../gestures/swipe.directive';

/** The bottom sheet with quick commands for a device or a room. */
@Component({
  selector: 'tn-context-menu-skeleton',
  imports: [SwipeDirective, TranslatePipe],
  template: `
    <div
      class="backdrop"
      tnSwipe
      (tap)="dismiss()"
      (swipeDown)="dismiss()"
      (touchmove)="handleContextMenu($event)"
    ></div>
    <section
      #sheet
      tnSwipe
      role="dialog"
      aria-modal="true"
      tabindex="-1"
      [attr.aria-label]="label() || ('OPTIONS' | translate)"
      (swipeDown)="dismiss()"
    >
      <ng-content select=".content" />
      <ng-content select=".buttons" />
    </section>
  `,
  styleUrl: './context-menu-skeleton.component.scss',
  host: { '(document:keydown.escape)': 'dismiss()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContextMenuSkeletonComponent {
  /** Name of the device or room, for screen readers. */
  readonly label = input<string>();

  private readonly sheet = viewChild.required<ElementRef<HTMLElement>>('sheet');

  constructor(private readonly tablet: TabletService) {
    afterNextRender(() => this.sheet().nativeElement.focus());
  }

  protected dismiss(): void {
    void this.tablet.popActions();
  }

  /** Prevents that dragging on the backdrop scrolls the page below. */
  protected handleContextMenu(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
  }
}
