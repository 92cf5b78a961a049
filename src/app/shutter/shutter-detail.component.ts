/*
 * Supplies the position and the command for it to the page's template, and brings in the controls
 * for slats and automatic mode, which send their own commands. ShutterModule loads this code
 * through a dynamic import, so a static import from a view that is loaded at the start would undo
 * that separation.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PercentageCircleComponent } from '../tavrino/controls/percentage-circle/percentage-circle.component';
import { RangeComponent } from '../tavrino/controls/range/range.component';
import { DevicePage } from '../tavrino/device-views/device-page';
import { FormatValuePipe } from '../tavrino/format/format-pipes';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { ProductItemIconLoaderComponent } from '../tavrino/icons/product-item-icon-loader.component';
import { AutomatismButtonComponent } from './automatism-button.component';
import { ShutterSlatsComponent } from './shutter-slats.component';
import { ShuttersService } from './shutters.service';

/** The page of a shutter: position, slats and automatic control, if it has them. */
@Component({
  selector: 'sh-shutter-detail',
  imports: [
    AutomatismButtonComponent,
    DetailHeaderComponent,
    FormatValuePipe,
    PercentageCircleComponent,
    ProductItemIconLoaderComponent,
    RangeComponent,
    ShutterSlatsComponent,
    TranslatePipe,
  ],
  templateUrl: './shutter-detail.component.html',
  styleUrl: './shutter-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterDetailComponent extends DevicePage {
  /**
   * Percentage closed: 0 is fully open and 100 fully closed.
   */
  protected readonly position = inject(ShuttersService).follow(this.information);

  /**
   * Sends the target on the same scale as position, so 100 asks for a closed shutter. It leaves
   * the position signal alone.
   */
  protected jumpToPosition(position: number): void {
    void this.device().setPosition(position);
  }
}
