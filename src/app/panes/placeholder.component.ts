import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The empty page of a closed pane, which lets taps through to the pane below. */
@Component({
  selector: 'ph-placeholder',
  template: '',
  styles: ':host { pointer-events: none }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceholderComponent {}
