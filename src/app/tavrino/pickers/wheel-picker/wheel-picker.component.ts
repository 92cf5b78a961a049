import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  output,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, combineLatest, first, switchMap } from 'rxjs';
import { Wheel, WheelComponent } from './wheel.component';

/** A field that opens a dialog with several wheels side by side, one for each part of its value. */
@Component({
  selector: 'tn-wheel-picker',
  imports: [TranslatePipe, WheelComponent],
  templateUrl: './wheel-picker.component.html',
  styleUrl: './wheel-picker.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WheelPickerComponent {
  readonly text = input('');
  readonly placeholder = input('');
  readonly wheels = input.required<Wheel[]>();
  /** Initial values of the wheels. */
  readonly values = input.required<number[]>();
  /** Corrects combinations that don't exist, such as 31 June. */
  readonly correct = input((values: number[]) => values);

  readonly pick = output<number[]>();

  protected readonly chosen = signal<number[] | null>(null);
  protected readonly confirm = new Subject<void>();
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');
  private readonly turning = viewChildren(WheelComponent);

  constructor() {
    // If a wheel is still turning, wait for its final value
    const atRest$ = this.confirm.pipe(
      switchMap(() =>
        combineLatest(this.turning().map((wheel) => wheel.isAtRest)).pipe(
          first((wheels) => wheels.every(Boolean)),
        ),
      ),
      takeUntilDestroyed(),
    );
    atRest$.subscribe(() => {
      this.pick.emit(this.chosen()!);
      this.close();
    });
  }

  protected open(): void {
    this.chosen.set(this.correct()(this.values()));
    this.dialog().nativeElement.showModal();
  }

  protected turn(wheel: number, value: number): void {
    this.chosen.update((values) => this.correct()(values!.with(wheel, value)));
  }

  protected close(): void {
    this.dialog().nativeElement.close();
  }
}
