import { ChangeDetectionStrategy, Component } from '@angular/core';

/** What a closed pane shows: nothing, and taps go through to what lies beneath. */
@Component({
  selector: 'ph-placeholder',
  template: '',
  styles: ':host { pointer-events: none }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceholderComponent {}
