import { computed, inject, signal } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { DeviceView } from '../tavrino/device-views/device-view';
import { SentNotice } from '../tavrino/device-views/sent-notice';
import {
  Entry,
  GenericDeviceService,
  READ_WRITE_MODE,
} from '../tavrino/values/generic-device.service';

/** The value that the user is entering for a device. The shown value changes when the box reports it. */
export class ValueDraft {
  readonly writeValue = signal<Entry>('');
  readonly confirmation = new SentNotice(3000);

  readonly canRead = computed(() => this.information().readWriteMode !== READ_WRITE_MODE.WRITE);
  readonly canWrite = computed(() => this.information().readWriteMode !== READ_WRITE_MODE.READ);
  readonly isValid = computed(() => {
    const { regex, valueType } = this.information();
    return this.rules.isValidInput(this.writeValue(), regex, valueType);
  });

  private readonly rules = inject(GenericDeviceService);

  /** For types in `clearedTypes`, the input is emptied after sending. */
  constructor(
    private readonly view: DeviceView,
    private readonly clearedTypes: Entry[],
  ) {}

  send(): void {
    if (!this.isValid()) return;
    const { valueType } = this.information();
    const value = this.rules.formatValueByType(this.writeValue(), valueType);
    this.confirmation.show(this.view.device().setValueAsString(value));
    this.writeValue.set(this.clearedTypes.includes(valueType) ? null : value);
  }

  private information(): DeviceInformation {
    return this.view.information() ?? {};
  }
}
