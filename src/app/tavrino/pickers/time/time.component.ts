/*
 * Shows a time on two or three wheels and emits it as digits joined by colons. The model is first
 * brought into one text form, and the numbers for the wheels are then cut from that text. Nothing
 * is stored here: a picked time goes to the host, and the field changes when the host passes it
 * back.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { twoDigits } from '../../../utils/two-digits';
import { WheelPickerComponent } from '../wheel-picker/wheel-picker.component';
import { Wheel } from '../wheel-picker/wheel.component';

/**
 * Each value equals its row: 24 rows run from 00 to 23.
 */
const wheel = (label: string, length: number): Wheel => ({
  label,
  options: Array.from({ length }, (_, value) => ({ value, text: twoDigits(value) })),
});
/**
 * Built once and shared by all fields. The order must match the parts of `HH:mm:ss`, since values
 * and wheels are paired by position.
 */
const WHEELS = [wheel('WHEEL.HOURS', 24), wheel('WHEEL.MINUTES', 60), wheel('WHEEL.SECONDS', 60)];

/** A field for a time of day or a duration, in the form `HH:mm:ss`. */
@Component({
  selector: 'tn-time',
  imports: [TranslatePipe, WheelPickerComponent],
  template: `
    <tn-wheel-picker
      [text]="tnModel() ? text() : ''"
      [placeholder]="'SETTINGS.TIME_FORMAT' | translate"
      [wheels]="wheels()"
      [values]="values()"
      (pick)="tnModelChange.emit($event.map(twoDigits).join(':'))"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeComponent {
  /** `HH:mm:ss`, or a date with its time. */
  readonly tnModel = input<string | null>();
  /** If false, the form is `HH:mm`. */
  readonly withSeconds = input(true);
  readonly tnModelChange = output<string>();

  protected readonly wheels = computed(() => WHEELS.slice(0, this.withSeconds() ? 3 : 2));
  protected readonly twoDigits = twoDigits;
  /**
   * A model already in the right form is returned as it is, because dayjs can't parse a bare time.
   * A missing model gives the current time, at which the wheels then start, while the template
   * leaves the field empty.
   */
  protected readonly text = computed(() => {
    const model = this.tnModel() ?? '';
    if ((this.withSeconds() ? /^\d\d:\d\d:\d\d$/ : /^\d\d:\d\d$/).test(model)) return model;
    const date = dayjs(model || undefined);
    return date.isValid() ? date.format('HH:mm:ss') : '';
  });
  /**
   * The limit of `split` leaves one number per wheel: 14:05:09 gives [14, 5] for two wheels. A
   * text that can't be read starts at zero.
   */
  protected readonly values = computed(() =>
    (this.text() || '00:00:00').split(':', this.wheels().length).map(Number),
  );
}
