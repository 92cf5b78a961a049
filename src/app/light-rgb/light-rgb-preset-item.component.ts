/*
 * Draws a preset slot as a filled circle, or as a dashed ring if the slot is empty. Host bindings
 * do all of it, so the template has no content.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { getHexaRgbColorFromPreset } from '../services-api/utils/color-utils';
import { Slot, presetIsEmpty } from './light-presets';

/** The colour of one preset. */
@Component({
  selector: 'ln-light-rgb-preset-item',
  template: '',
  styles: `
    :host {
      display: block;
      aspect-ratio: 1;
      border-radius: 50%;
      box-shadow: inset 0 0 0 1px var(--tn-line);
    }

    :host(.empty) {
      border: 0.2rem dashed var(--tn-text-soft);
    }
  `,
  host: { '[class.empty]': 'isEmpty()', '[style.background]': 'isEmpty() ? null : circleColor()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LightRgbPresetItemComponent {
  readonly lightInformation = input.required<DeviceInformation>();
  readonly preset = input<Slot>();

  protected readonly isEmpty = computed(() => presetIsEmpty(this.preset()));
  /**
   * Read only for a filled slot, since the host binding tests `isEmpty()` first. A computed signal
   * is lazy, so an empty slot never gets as far as the colour conversion.
   */
  protected readonly circleColor = computed(() =>
    getHexaRgbColorFromPreset(this.preset(), this.lightInformation()),
  );
}
