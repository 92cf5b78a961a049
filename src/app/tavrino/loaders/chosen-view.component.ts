import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  Type,
  input,
  reflectComponentType,
} from '@angular/core';
import { ViewEntry } from '../../../../theme/theme';
import { ComponentRegistryService } from './component-registry.service';

/** A view that the theme has chosen, with the inputs that it is to be created with. */
export interface ChosenView {
  type: Type<unknown>;
  inputs: Record<string, unknown>;
}

/**
 * Looks up the view of a theme entry. The theme's parameters win over `values`; values that the view has no
 * input for are left out (the theme's test refuses such parameters). Nothing is chosen where the theme or the
 * registry knows nothing.
 */
export function chooseView(
  registry: ComponentRegistryService,
  entry: ViewEntry | undefined,
  values: Record<string, unknown>,
): ChosenView | undefined {
  const type = registry.get(entry?.component);
  if (!type) return undefined;
  const given: Record<string, unknown> = { ...values, ...entry?.parameters };
  const names = reflectComponentType(type)!.inputs.map(({ templateName }) => templateName);
  const inputs = names
    .filter((name) => given[name] !== undefined)
    .map((name) => [name, given[name]]);
  return { type, inputs: Object.fromEntries(inputs) };
}

/** Shows a chosen view. Each new choice makes a new view, also where its type stays the same. */
@Component({
  selector: 'tn-chosen-view',
  imports: [NgComponentOutlet],
  template: `
    @for (chosen of view() ? [view()!] : []; track chosen) {
      <ng-container *ngComponentOutlet="chosen.type; inputs: chosen.inputs" />
    }
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChosenViewComponent {
  readonly view = input<ChosenView>();
}
