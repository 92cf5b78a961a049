import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The layout of a list row, with slots for elements of these three classes. */
@Component({
  selector: 'tn-item',
  template: `
    <ng-content select=".item-left" />
    <div class="label"><ng-content select=".item-label" /></div>
    <ng-content select=".item-right" />
  `,
  styleUrl: './item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemComponent {}
