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

/** A view named by the theme, with the initial values of its inputs. */
export interface ChosenView {
  type: Type<unknown>;
  inputs: Record<string, unknown>;
}

/**
 * Looks up the view of a theme entry. The theme's parameters override `values`. Values without a matching input
 * are dropped (for the theme's parameters, a test reports that). Undefined if the theme has no entry or the
 * registry no view.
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

/** Creates the chosen view, and a new one whenever `view` changes, even if its type is the same. */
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
