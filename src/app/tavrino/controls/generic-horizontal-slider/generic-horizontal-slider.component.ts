/*
 * Lets the user switch a device and set its level. The icon follows `level`, while the slider and
 * the number follow `dimmer`. Moving the slider sets `dimmer` at once and feeds `debouncer`, whose
 * latest value leaves through `levelUpdateFunction` after a pause. A tap on the button emits one
 * of the two switch outputs, depending on the device's own `isOn`. Nothing is rendered until the
 * device's `information` has emitted.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input, model, output } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject, debounceTime, distinctUntilChanged } from 'rxjs';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { Widget } from '../../../services-api/users/favorite';
import { FormatValuePipe } from '../../format/format-pipes';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { RangeComponent } from '../range/range.component';

/** A widget with a button that shows the level and a slider that sets it. The parent sends the commands. */
@Component({
  selector: 'tn-generic-horizontal-slider',
  imports: [AsyncPipe, FormatValuePipe, GenericWidgetSkeletonComponent, RangeComponent],
  template: `
    @if (device?.information | async; as information) {
      @let isOn = (level() ?? 0) > 0;
      <tn-generic-widget-skeleton [widget]="widget()">
        <button
          type="button"
          [class.on]="isOn"
          [attr.aria-label]="information.itemName"
          [attr.aria-pressed]="information.isStable ? !!information.isOn : 'mixed'"
          (tap)="information.isOn ? turnOffFunction.emit() : turnOnFunction.emit()"
        >
          <i class="icon-size-3" [class]="isOn ? iconOn() : iconOff()"></i>
          @if (isOn) {
            <span>{{ dimmer() | formatValue: 'NUMBER' }}{{ unit() }}</span>
          }
        </button>
        <tn-range
          [class]="additionalClass()"
          [label]="information.itemName"
          [min]="sliderMinValue()"
          [max]="sliderMaxValue()"
          [model]="dimmer()"
          (modelChange)="dimmer.set($event); debouncer.next($event)"
        />
      </tn-generic-widget-skeleton>
    }
  `,
  styleUrl: './generic-horizontal-slider.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericHorizontalSliderComponent implements OnInit {
  readonly widget = input.required<Widget>();
  readonly sliderMinValue = input(0);
  readonly sliderMaxValue = input(100);
  readonly additionalClass = input('');
  /**
   * Shown while `level` is above 0, whatever the device's `isOn` says; that one decides what a tap
   * emits.
   */
  readonly iconOn = input('');
  readonly iconOff = input('');
  /** The device's level, shown by the button. */
  readonly level = input<number>();
  /** The level shown by the slider and the text beside the icon. */
  readonly dimmer = model<number>();
  /**
   * Follows the number without a space, so a unit that needs one has to bring it.
   */
  readonly unit = input('');

  readonly turnOnFunction = output<void>();
  readonly turnOffFunction = output<void>();
  /**
   * Takes each value the slider reports; 40, 55 and 60 in quick succession lead to at most one
   * output, 60.
   */
  protected readonly debouncer = new Subject<number>();
  /** Emits the level when the user has not moved the slider for a moment. */
  readonly levelUpdateFunction = outputFromObservable(
    this.debouncer.pipe(debounceTime(500), distinctUntilChanged()),
  );

  /**
   * While this is null, `async` has nothing to subscribe to and the widget stays empty.
   */
  protected device: Device | null = null;

  constructor(private readonly devices: DeviceService) {}

  /**
   * A required input has no value in the constructor yet, and reading `widget()` there would
   * throw, so the lookup waits until here. It runs once per instance.
   */
  ngOnInit(): void {
    this.device = this.devices.get(this.widget().deviceId);
  }
}
