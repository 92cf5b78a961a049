/*
 * Lists the favourites in a panel that stays in the document and is shown or hidden by a class.
 * The parent owns the open state: it comes in as an input, and the backdrop, Escape, the close
 * button and the choice of a favourite merely emit `close`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CloseButtonComponent } from '../tavrino/controls/round-button/close-button.component';
import { DeviceView } from '../tavrino/device-views/device-view';

/** The player's favourites, in a sheet over its page. */
@Component({
  selector: 'au-audio-detail-favlist',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    @let isOpen = favlistContainerOpenState();
    <div class="backdrop" [class.is-open]="isOpen" (tap)="close.emit()"></div>
    <section
      #panel
      role="dialog"
      tabindex="-1"
      [class.is-open]="isOpen"
      [attr.aria-label]="'AUDIO.FAVORITES' | translate"
      (keydown.escape)="close.emit(); $event.stopPropagation()"
    >
      <header class="tn-title-bar">
        <h2>{{ 'AUDIO.FAVORITES' | translate }}</h2>
        <tn-close-button (action)="close.emit()" />
      </header>
      <div class="tn-scroll tn-content">
        <div class="tn-list">
          @for (favorite of information()?.favoriteList; track $index) {
            <button type="button" class="tn-row" (tap)="playFavoriteById(favorite.id)">
              <i class="tn-icon-interface-media-play" [style.color]="color()"></i>
              <span class="tn-row-text">{{ favorite.label }}</span>
            </button>
          } @empty {
            <p class="tn-empty">{{ 'AUDIO.NO_FAVORITES' | translate }}</p>
          }
        </div>
      </div>
    </section>
  `,
  styleUrl: './audio-detail-favlist.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioDetailFavlistComponent extends DeviceView {
  readonly favlistContainerOpenState = input(false);
  /**
   * A request, not a report: the sheet stays open until the parent sets the input to false.
   */
  readonly close = output();

  private readonly panel = viewChild.required<ElementRef<HTMLElement>>('panel');

  constructor() {
    super();
    // Runs after rendering, when the panel exists and has its new class. Focus has to be inside
    // the panel for its Escape handler to receive the key. While the sheet is closed, the focus is
    // left alone.
    afterRenderEffect(() => this.favlistContainerOpenState() && this.panel().nativeElement.focus());
  }

  protected playFavoriteById(id: string): void {
    void this.device().playFavoriteById(id);
    // Closes without waiting for the command, so the sheet also goes away if the player fails to
    // respond.
    this.close.emit();
  }
}
