import { Directive } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { KeypadState, openKeypad } from './arming';

/** The tile of an area or a central: where there is a code, every gesture leads to the keypad. */
@Directive()
export abstract class AlarmTile extends DeviceTile {
  protected isCodeProtected(): boolean {
    return !!this.information()?.['isCodeProtected'];
  }

  protected showModal(state: KeypadState): void {
    openKeypad(this.tablet, this, state);
  }

  /** In a widget the press goes on to the frame, which opens the page. */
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
