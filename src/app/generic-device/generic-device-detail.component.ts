import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KeyboardService } from '../../platform/keyboard.service';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { ValueInputComponent } from '../tavrino/values/value-input.component';
import { CurrentValueComponent } from './current-value.component';
import { ValueDraft } from './value-draft';

/** The page of a device that holds one value. */
@Component({
  selector: 'gd-generic-device-detail',
  imports: [CurrentValueComponent, DetailHeaderComponent, TranslatePipe, ValueInputComponent],
  templateUrl: './generic-device-detail.component.html',
  styleUrl: './generic-device-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDeviceDetailComponent extends DevicePage {
  protected readonly draft = new ValueDraft(this, ['TIME', 'DATE']);
  protected readonly isKeyboardOpen = toSignal(inject(KeyboardService).isKeyboardOpenObservable);
}
