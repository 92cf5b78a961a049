import { ChangeDetectionStrategy, Component, Input, ViewEncapsulation } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { CompatibilityService } from './compatibility.service';
import { Platform, UtilsService } from './utils.service';

/** Root component of the package. The host app shows it first, and gets each login through its output. */
@Component({
  selector: 'vk-discovery',
  imports: [RouterOutlet],
  templateUrl: './pexo.component.html',
  styleUrl: './pexo.component.scss',
  host: { '[class.app-configurator]': 'utils.isConfigurator' },
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PexoComponent {
  readonly libraryResponseEvent = outputFromObservable(this.utils.libraryResponse$);
  readonly removeServerResponseEvent = outputFromObservable(this.utils.removeServerResponse$);

  constructor(
    protected readonly utils: UtilsService,
    private readonly compatibility: CompatibilityService,
  ) {}

  @Input() set application(id: string) {
    this.utils.authorizedApplication = id;
  }
  @Input() set platform(platform: Platform) {
    this.utils.platform = platform;
  }
  @Input() set clientVersion(version: string) {
    this.compatibility.clientVersion = version;
  }
  @Input() set minServerVersion(version: string) {
    this.compatibility.minServerVersion = version;
  }
  @Input() set gcuVersion(version: string) {
    this.compatibility.gcuVersion = version;
  }
}
