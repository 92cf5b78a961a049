import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Three dots that pulse at the top while a screen waits for a box. */
@Component({
  selector: 'vk-connection-header',
  imports: [TranslatePipe],
  template: `
    @if (display()) {
      <div class="dots" role="progressbar" [attr.aria-label]="'PEXO_LIB.LOADING' | translate">
        <span></span><span></span><span></span>
      </div>
    }
  `,
  styleUrl: './connection-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnectionHeaderComponent {
  readonly display = input(false);
}
