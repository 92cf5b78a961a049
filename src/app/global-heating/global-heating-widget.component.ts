import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { GlobalHeatingAreasComponent } from './global-heating-areas.component';
import { GlobalHeatingItemComponent } from './global-heating-item.component';

/** The dashboard widget of the heating control, which can be expanded to show its zones. */
@Component({
  selector: 'ghc-global-heating-control-widget',
  imports: [
    GenericWidgetSkeletonComponent,
    GlobalHeatingAreasComponent,
    GlobalHeatingItemComponent,
    TranslatePipe,
  ],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()" [class.extendedWidget]="extendWidget()">
        <div class="grid">
          <ghc-item
            [partOf]="this"
            [valueParameter]="valueParameter()"
            [functionOn]="functionOn()"
            [functionOff]="functionOff()"
          />
          <button
            type="button"
            [attr.aria-label]="'GLOBAL_HEATING_AREA' | translate"
            [attr.aria-expanded]="extendWidget()"
            (tap)="extendWidget.set(!extendWidget())"
          >
            <i
              class="icon-size-3"
              [class]="extendWidget() ? 'tn-icon-interface-less' : 'tn-icon-interface-more'"
            ></i>
          </button>
          @if (extendWidget()) {
            <ghc-global-heating-areas tabindex="0" [partOf]="this" [color]="borderColorOn()" />
          }
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: var(--tn-touch) minmax(0, 1fr) var(--tn-touch);
      width: 100%;
    }

    ghc-item {
      grid-column: 2;
    }

    button {
      align-self: end;
      height: var(--tn-touch);
      border-radius: 50%;
      color: var(--tn-text-soft);
      line-height: 0;
    }

    ghc-global-heating-areas {
      --zone-inset: 0;

      grid-column: 1 / -1;
      max-height: 27rem;
      margin-top: var(--tn-space);
      overflow-y: auto;
      border-top: 1px solid var(--tn-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalHeatingControlWidgetComponent extends DeviceWidget {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();

  protected readonly extendWidget = signal(false);
}
