import { ChangeDetectionStrategy, Component, OnDestroy, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Device } from '../../services-api/devices/device';
import { nameOf } from '../../services-api/items/follow';
import { changeSequence } from '../sequence-record';

/** Debounce time for saving the name, in milliseconds. */
const TYPING_PAUSE = 500;

/** The field for a sequence's name, which is saved while typing. */
@Component({
  selector: 'sq-sequence-name',
  imports: [TranslatePipe],
  template: `
    <label class="tn-field">
      {{ 'SEQUENCES.CHOOSE_NAME' | translate }}
      <input
        #title
        enterkeyhint="done"
        [value]="name()"
        (input)="onChangeTitle(title.value)"
        (focus)="selectDefaultTitle(title)"
        (keydown.enter)="title.blur()"
        (blur)="leaveTitle(title)"
      />
    </label>
  `,
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceNameComponent implements OnDestroy {
  readonly sequence = input.required<Device>();
  readonly name = input.required<string>();

  private typedTitle = '';
  private titleTimer?: ReturnType<typeof setTimeout>;

  constructor(private readonly translate: TranslateService) {}

  ngOnDestroy(): void {
    this.saveTitle();
  }

  /** Selects the default name of a new sequence, so that typing replaces it. */
  protected selectDefaultTitle(field: HTMLInputElement): void {
    if (field.value === this.translate.instant('SEQUENCES.SEQUENCE_DEFAULT_TITLE')) field.select();
  }

  protected onChangeTitle(title: string): void {
    this.typedTitle = title;
    clearTimeout(this.titleTimer);
    this.titleTimer = setTimeout(() => this.saveTitle(), TYPING_PAUSE);
  }

  /** Restores the name if the field is empty. */
  protected leaveTitle(field: HTMLInputElement): void {
    this.saveTitle();
    field.value = nameOf(this.sequence());
  }

  private saveTitle(): void {
    const itemName = this.typedTitle;
    this.typedTitle = '';
    clearTimeout(this.titleTimer);
    if (itemName.trim()) void changeSequence(this.sequence(), () => ({ itemName }));
  }
}
