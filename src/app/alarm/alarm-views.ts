import { Directive } from '@angular/core';
import { TabletService } from '../tablet.service';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { DeviceView } from '../tavrino/device-views/device-view';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { KeypadState } from './arming';

function openKeypad(tablet: TabletService, view: DeviceView, state: KeypadState): void {
  void tablet.pushDetail('code', [view.device().id, view.group()?.id, view.color(), state]);
}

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
