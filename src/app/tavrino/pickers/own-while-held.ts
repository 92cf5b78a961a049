import { Signal, WritableSignal, linkedSignal } from '@angular/core';
import { RangeComponent } from '../controls/range/range.component';

/**
 * The reported value, but the picker's own while one of its sliders is held: a light reports other colours while it
 * fades, which would mix with the chosen one.
 */
export const ownWhileHeld = <T>(
  reported: () => T,
  sliders: Signal<readonly RangeComponent[]>,
): WritableSignal<T> =>
  linkedSignal<T, T>({
    source: reported,
    computation: (value, own) =>
      own && sliders().some((slider) => slider.isHeld()) ? own.value : value,
  });
