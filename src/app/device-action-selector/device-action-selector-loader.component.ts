/*
 * Turns an option of the theme into a live picker: it looks up the class registered under the
 * option's component name, creates it at the anchor and binds the inputs that the class declares.
 * The picker's outputs all lead to `actionChange`, while the current choice comes down through
 * `model`. The picker is created once, in `ngOnInit`, but its bound inputs keep following their
 * signals.
 */
import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  ViewContainerRef,
  computed,
  input,
  inputBinding,
  output,
  outputBinding,
  reflectComponentType,
  viewChild,
} from '@angular/core';
import { OptionEntry } from '../../../theme/theme';
import { Device } from '../services-api/devices/device';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { ActionProperties } from './action-properties';
import { DeviceActionSelectorModule } from './device-action-selector.module';

/** Shows an option of the theme with its picker, as a row of a `.tn-list`. */
@Component({
  selector: 'das-device-action-selector-loader',
  imports: [DeviceActionSelectorModule],
  template: '<ng-container #anchor />',
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorLoaderComponent implements OnInit {
  /** Can't change later, since the picker is created once: track lists by option, not by index. */
  readonly deviceAction = input.required<OptionEntry>();
  readonly device = input<Device | null>();
  /**
   * Reaches the picker only while there is no device.
   */
  readonly feature = input<string | null>();
  readonly name = input<string>();
  readonly label = input('');
  readonly value = input('');
  readonly model = input<ActionProperties | null>();
  readonly actionChange = output<ActionProperties>();

  private readonly anchor = viewChild.required('anchor', { read: ViewContainerRef });

  constructor(private readonly registry: ComponentRegistryService) {}

  ngOnInit(): void {
    // Without a class for this name the row stays empty.
    const picker = this.registry.get(this.deviceAction().component);
    if (!picker) return;

    // Read once, so the default is the colour at the time of creation and doesn't follow the lamp.
    const hsb = this.device()?.information.value?.hsb;
    // Keyed by the input names of the pickers. The values are functions that Angular calls again
    // on change detection, so they must not be read here.
    const given: Record<string, (() => unknown) | undefined> = {
      device: this.device,
      feature: computed(() => (this.device() ? undefined : this.feature())),
      name: this.name,
      parameters: () => this.deviceAction().parameters,
      label: this.label,
      value: this.value,
      model: this.model,
      defaultValue: hsb ? () => JSON.stringify(hsb) : undefined,
    };
    // A section title has only some of these inputs, and no outputs
    const { inputs, outputs } = reflectComponentType(picker)!;
    // Angular rejects a binding to an input that the class doesn't declare, so only names found on
    // both sides are bound. An undefined entry, such as `defaultValue` without a colour, is
    // skipped and leaves the picker's own default in place.
    const bindings = [
      ...inputs.flatMap(({ templateName: name }) =>
        given[name] ? inputBinding(name, given[name]) : [],
      ),
      ...outputs.map(({ templateName }) =>
        outputBinding<ActionProperties>(templateName, (choice) => this.actionChange.emit(choice)),
      ),
    ];
    this.anchor().createComponent(picker, { bindings });
  }
}
