import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DebugService } from '../../services/debug.service';

/** The debug console: a small window over the app. A tap switches it to full screen and back. */
@Component({
  selector: 'tn-debug',
  template: `
    <button type="button" [class.full]="full()" (click)="full.set(!full())">
      @for (entry of debug.console; track entry) {
        <p>{{ entry.time }}s - {{ entry.title }}</p>
        <pre>{{ stringify(entry.data) }}</pre>
      }
    </button>
  `,
  styleUrl: './debug.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebugComponent {
  protected readonly full = signal(false);

  constructor(protected readonly debug: DebugService) {}

  protected stringify(data: unknown): string {
    return JSON.stringify(data);
  }
}
