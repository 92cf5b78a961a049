/*
 * Edits a button's label and saves it while the user types, so no confirmation is needed. The
 * texts go into a subject, which the constructor debounces and passes to setName. The field is
 * bound to the label from the opening of the page, so a save doesn't overwrite what is being
 * typed. Enter and the footer button merely navigate to the list.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, debounceTime, map, take } from 'rxjs';
import { NavbarComponent } from '../../tavrino/frames/navbar/navbar.component';
import { WidgetStep } from './widget-step';

/**
 * Milliseconds without typing before the label is stored.
 */
const TYPING_PAUSE = 250;

/** The page for a button's label. */
@Component({
  selector: 'mmw-my-mobile-widgets-name',
  imports: [NavbarComponent, TranslatePipe],
  template: `
    <tn-navbar
      [title]="'MOBILE_WIDGET.SELECT_NAME' | translate"
      [showBackArrow]="true"
      (cancel)="backToWidgetList()"
    />
    <div class="tn-scroll tn-content">
      @if (defaultName() !== undefined) {
        <label class="tn-field">
          {{ 'MOBILE_WIDGET.NAME' | translate }}
          <input
            #field
            enterkeyhint="done"
            [value]="defaultName()"
            [placeholder]="defaultName()"
            (input)="nameSubject.next(field.value)"
            (keydown.enter)="backToWidgetList()"
          />
        </label>
      }
    </div>
    <footer class="tn-action-bar">
      <button type="button" class="tn-btn primary" (click)="backToWidgetList()">
        {{ 'NEXT' | translate }}
      </button>
    </footer>
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyMobileWidgetsNameComponent extends WidgetStep implements OnDestroy {
  /** The label when the page was opened. */
  protected readonly defaultName = toSignal(
    this.mobileWidgetActionObservable.pipe(
      take(1),
      map((action) => action?.name),
    ),
  );
  protected readonly nameSubject = new Subject<string>();

  constructor() {
    super();
    // A blank text such as '  ' restores the label from the opening, while ' Lamp' keeps its
    // space, since trim serves the test alone. The assertion holds because the field is not
    // rendered before defaultName has a value.
    this.nameSubject
      .pipe(debounceTime(TYPING_PAUSE))
      .subscribe((name) =>
        this.widgets.setName(this.actionId, name.trim() ? name : this.defaultName()!),
      );
  }

  /** Completing the stream emits a text that is still debounced. */
  ngOnDestroy(): void {
    // Ends the subscription from the constructor. If the page closes within 250 ms of the last
    // keystroke, the text is stored at this point.
    this.nameSubject.complete();
  }
}
