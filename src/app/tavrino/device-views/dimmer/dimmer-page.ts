import { Directive, input } from '@angular/core';
import { VALUE_TYPE } from '../../format/value-type';
import { DevicePage } from '../device-page';

/** Inputs of pages with a circular slider. `valueParameter` is the name of the field that holds the level. */
@Directive()
export abstract class DimmerPage extends DevicePage {
  /** Name of the method of `Device` that sets the level. */
  readonly functionSetValue = input<string>();
  readonly format = input<VALUE_TYPE>();
  readonly borderColor = input('#51595D');

  readonly min = input(0);
  readonly max = input(100);
  readonly step = input(1);
  readonly threshold = input(10);
  readonly hideKnobWhenOff = input(false);
}
