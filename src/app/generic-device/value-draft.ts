import { computed, inject, signal } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { DeviceView } from '../tavrino/device-views/device-view';
import { SentNotice } from '../tavrino/device-views/sent-notice';
import {
  Entry,
  GenericDeviceService,
  READ_WRITE_MODE,
} from '../tavrino/values/generic-device.service';

/** What the user is about to send to the view's device. The device's own value waits for the box's report. */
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

  /** Entries of the `clearedTypes` are empty again once they are sent. */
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
