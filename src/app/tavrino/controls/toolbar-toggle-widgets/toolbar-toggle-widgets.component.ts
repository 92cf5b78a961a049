/*
 * Offers two buttons for the view of a screen and remembers the choice under the key given by the
 * parent. On start, the stored view is read and emitted; a tap marks the new view at once, stores
 * it and then emits it. The parent does the actual switching.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { from, take } from 'rxjs';
import { TavrinoStorageService } from '../../../../platform/tavrino-storage.service';

/**
 * The names are stored, emitted and compared in the template. There, a stored value other than
 * `icons` marks the widgets button as current.
 */
const VIEWS = [
  { name: 'icons', label: 'VIEW.ICONS', icon: 'tn-icon-interface-select-icons' },
  { name: 'widgets', label: 'VIEW.WIDGETS', icon: 'tn-icon-interface-list-widgets' },
];

/** Switches a screen between icons and widgets. The choice is stored on this device. */
@Component({
  selector: 'tn-toolbar-toggle-widgets',
  imports: [TranslatePipe],
  template: `
    @for (view of views; track view.name) {
      @let isCurrent = (view.name === 'icons') === (selectedView() === 'icons');
      <button
        type="button"
        [attr.aria-label]="view.label | translate"
        [attr.aria-pressed]="isCurrent"
        (tap)="setViewType(view.name)"
      >
        <i [class]="view.icon" [class.icon-disable]="!isCurrent"></i>
      </button>
    }
  `,
  styleUrl: './toolbar-toggle-widgets.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ToolbarToggleWidgetsComponent implements OnInit {
  /** Storage key of the choice. */
  readonly storageName = input.required<string>();
  /** Emits the stored choice ("icons" or "widgets"), then each new one. */
  readonly viewSelected = output<string>();

  protected readonly views = VIEWS;
  /**
   * Stays `icons` if nothing has been stored yet.
   */
  protected readonly selectedView = signal('icons');

  constructor(
    private readonly storage: TavrinoStorageService,
    private readonly destroyRef: DestroyRef,
  ) {}

  /**
   * The required input can't be read in the constructor, as it isn't set yet.
   */
  ngOnInit(): void {
    this.storage
      .get<string>(this.storageName())
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(({ value }) => {
        if (value) this.selectedView.set(value);
        // Emits even without a stored value, so the parent gets a view to start with.
        this.viewSelected.emit(this.selectedView());
      });
  }

  protected setViewType(view: string): void {
    this.selectedView.set(view);
    from(this.storage.set(this.storageName(), view))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // Waits for the storage, so whoever hears of the new view can rely on it being stored.
        next: () => this.viewSelected.emit(view),
        error: (error) => console.log('The choice of the view is not stored', error),
      });
  }
}
