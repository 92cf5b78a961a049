/*
 * Shows a loading sign while a view's code is fetched, then the view itself. `loadView` turns the
 * load function into a stream of the component type, and `LaterViewComponent` puts that type into
 * a signal which switches the template over.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  Type,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, map } from 'rxjs';
import { untilLoaded } from '../../../platform/until-loaded';
import { Load, componentOf } from '../../panes/page';
import { LoadingComponent } from '../frames/loading/loading.component';

export const loadView = (load: Load): Observable<Type<unknown>> =>
  untilLoaded(load).pipe(map(componentOf));

/** Shows a view whose code is loaded when it is first shown. */
@Component({
  selector: 'tn-later-view',
  imports: [LoadingComponent, NgComponentOutlet],
  template: `
    @if (view(); as view) {
      <ng-container *ngComponentOutlet="view; inputs: inputs()" />
    } @else {
      <tn-loading />
    }
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LaterViewComponent implements OnInit {
  /**
   * Read once at the start: a later change has no effect, whereas changed `inputs` still reach the
   * view through the template.
   */
  readonly load = input.required<Load>();
  readonly inputs = input<Record<string, unknown>>({});

  protected readonly view = signal<Type<unknown> | undefined>(undefined);

  /**
   * `takeUntilDestroyed` needs this passed in, since `ngOnInit` runs outside an injection context.
   */
  constructor(private readonly destroyRef: DestroyRef) {}

  ngOnInit(): void {
    loadView(this.load())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((view) => this.view.set(view));
  }
}
