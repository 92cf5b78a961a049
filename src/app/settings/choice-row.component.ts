/*
 * Shows a setting's label and current choice and lets the user change it in an Ionic action sheet.
 * A tap builds the sheet from the inputs, and the chosen value leaves through an output. The row
 * doesn't change its own value, so the parent has to pass the new one back in. The promise in
 * sheet is shared by open and ngOnDestroy.
 */
import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  computed,
  input,
  output,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ActionSheetController } from '../../platform/overlays';

/**
 * Values should be unique within a row, because the first match supplies the displayed text.
 */
export interface Choice {
  value: string;
  /** A text or translation key. */
  text: string;
}

/** A row with a setting and its value. A tap opens a sheet with the choices. */
@Component({
  selector: 'us-choice-row',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="tn-row link" aria-haspopup="dialog" (tap)="open()">
      <span class="tn-row-text">{{ label() }}</span>
      <span class="tn-row-value">{{ current()?.text ?? 'SETTINGS.CHOOSE' | translate }}</span>
    </button>
  `,
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceRowComponent implements OnDestroy {
  readonly label = input.required<string>();
  readonly choices = input.required<Choice[]>();
  readonly value = input<string>();
  /** Emits when the user has chosen a value. */
  readonly choose = output<string>();

  /**
   * Without a match this is undefined, and the row shows SETTINGS.CHOOSE.
   */
  protected readonly current = computed(() =>
    this.choices().find(({ value }) => value === this.value()),
  );

  /**
   * Holds the promise and not the finished sheet, so that it is set before open first waits. A
   * second tap then finds it, and ngOnDestroy can dismiss a sheet that is still being created.
   */
  private sheet?: Promise<HTMLIonActionSheetElement>;

  constructor(
    private readonly actionSheets: ActionSheetController,
    private readonly translate: TranslateService,
  ) {}

  ngOnDestroy(): void {
    void this.sheet?.then((sheet) => sheet.dismiss());
  }

  /** Ignores a second tap before the sheet is open. */
  protected async open(): Promise<void> {
    if (this.sheet) return;
    const choices = this.choices().map(({ value, text }) => ({
      text: this.translate.instant(text),
      role: value === this.value() ? 'selected' : undefined,
      htmlAttributes: { 'aria-current': String(value === this.value()) },
      // emit returns nothing. Ionic would keep the sheet open if a handler returned false.
      handler: () => this.choose.emit(value),
    }));
    this.sheet = this.actionSheets.create({
      header: this.label(),
      buttons: [...choices, { text: this.translate.instant('CANCEL'), role: 'cancel' }],
    });
    try {
      const sheet = await this.sheet;
      // Waiting for both at once listens for the dismissal before the sheet is fully shown.
      // Otherwise an early dismissal could go unnoticed, and the row would stay blocked.
      await Promise.all([sheet.present(), sheet.onWillDismiss()]);
    } finally {
      // Also runs when creating the sheet fails, so the next tap can try again.
      this.sheet = undefined;
    }
  }
}
