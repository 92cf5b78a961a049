import { Directive } from '@angular/core';
import { DeviceView } from './device-view';

/** A device's detail page, or the body of one: it fills the pane from top to bottom. */
@Directive({ host: { class: 'tn-column' } })
export abstract class DevicePage extends DeviceView {}
