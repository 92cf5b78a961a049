import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { LaterViewComponent } from '../tavrino/loaders/later-view.component';
import { CurrentValueComponent } from './current-value.component';
import { ValueDraft } from './value-draft';

/** The dashboard widget of a device that holds one value. */
@Component({
  selector: 'gd-generic-device-widget',
  imports: [
    CurrentValueComponent,
    GenericWidgetSkeletonComponent,
    LaterViewComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './generic-device-widget.component.html',
  styleUrl: './generic-device-widget.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDeviceWidgetComponent extends DeviceWidget {
  protected readonly draft = new ValueDraft(this, ['TIME']);
  protected readonly showSecondRow = signal(false);
  protected readonly loadInput = () => import('./draft-input.component');
}
