/*
 * Picks one of two theme entries by a property of the widget's device and shows its view. The
 * device's first information decides, and `take(1)` then ends the subscription, so later reports
 * don't swap the widget. The chosen entry goes through `chooseView`, which hands on the widget.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take } from 'rxjs';
import { ViewEntry } from '../../../../theme/theme';
import { DeviceService } from '../../services-api/devices/device.service';
import { Widget } from '../../services-api/users/favorite';
import { ChosenView, ChosenViewComponent, chooseView } from './chosen-view.component';
import { ComponentRegistryService } from './component-registry.service';

/** Shows one of two widgets, depending on a property of the device when it is created. */
@Component({
  selector: 'tn-switch-widget',
  imports: [ChosenViewComponent],
  template: '<tn-chosen-view [view]="view()" />',
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchWidgetComponent implements OnInit {
  readonly widget = input.required<Widget>();
  readonly switchParameter = input('');
  readonly componentTrue = input<ViewEntry>();
  readonly componentFalse = input<ViewEntry>();

  protected readonly view = signal<ChosenView | undefined>(undefined);

  constructor(
    private readonly devices: DeviceService,
    private readonly registry: ComponentRegistryService,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnInit(): void {
    // Inputs have no values yet in the constructor, so they are read here.
    const widget = this.widget();
    this.devices
      .get(widget.deviceId)
      ?.information.pipe(
        filter((information) => !!information),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((information) => {
        // Any truthy value counts. A property that is absent, null or 0 selects `componentFalse`.
        const isTrue = !!information[this.switchParameter()];
        const choice = isTrue ? this.componentTrue() : this.componentFalse();
        this.view.set(chooseView(this.registry, choice, { widget }));
      });
  }
}
