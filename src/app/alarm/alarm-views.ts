import { Directive } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { KeypadState, armOrDisarm, injectSeenState, openKeypad } from './arming';

/** Base class for the tiles of alarm areas and centrals. If there is a code, each gesture opens the keypad. */
@Directive()
export abstract class AlarmTile extends DeviceTile {
  private readonly wasArmed = injectSeenState(this);

  protected isCodeProtected(): boolean {
    return !!this.information()?.['isCodeProtected'];
  }

  protected showModal(state: KeypadState): void {
    openKeypad(this.tablet, this, state);
  }

  /** Only without a code. */
  protected armOrDisarm(): void {
    void armOrDisarm(this.device(), this.wasArmed());
  }

  /** In a widget, the frame handles the long press and opens the page. */
  protected handleItemLongPress(): void {
    if (this.noActionOnClick() || this.isWidget()) return;
    if (this.isCodeProtected()) this.showModal('detail');
    else if (this.goToDetailsOnLongPress()) this.goToDetails();
  }
}

@Directive()
export abstract class AlarmWidget extends DeviceWidget {
  protected showModal(state: KeypadState): void {
    openKeypad(this.tablet, this, state);
  }
}
