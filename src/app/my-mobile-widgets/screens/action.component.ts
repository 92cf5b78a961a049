/*
 * Lets the user pick the operation of one button and writes the pick to the widget service. The
 * button comes from the base class as a stream of the action whose id is in the route, and two
 * fields derive from it what the selector expects. Changes travel the other way through setAction,
 * and the next step leads to the name page. Nothing is rendered while no action has that id.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map } from 'rxjs';
import { DeviceActionSelectorComponent } from '../../device-action-selector/device-action-selector.component';
import { DeviceService } from '../../services-api/devices/device.service';
import { NavbarComponent } from '../../tavrino/frames/navbar/navbar.component';
import { MobileWidgetAction } from '../mobile-widget-action';
import { WidgetStep } from './widget-step';

/** Chooses what a button does. */
@Component({
  selector: 'mmw-my-mobile-widgets-action',
  imports: [AsyncPipe, DeviceActionSelectorComponent, NavbarComponent, TranslatePipe],
  template: `
    @if (mobileWidgetActionObservable | async; as action) {
      <tn-navbar
        [title]="'MOBILE_WIDGET.SELECT_ACTION' | translate"
        [showTrash]="true"
        (cancel)="backToWidgetList()"
        (delete)="deleteAction(action)"
      />
      <das-device-action-selector
        [groupCommand]="action.groupCommand"
        [deviceObservable]="deviceObservable"
        [actionPropertiesObservable]="actionPropertiesObservable"
        [excludeDeviceTypes]="['ALARM_AREA', 'INTRUSION_CENTRAL']"
        [excludeActions]="['GROUP', 'UNGROUP']"
        (actionChange)="widgets.setAction(actionId, $event)"
        (nextStep)="goToSelectWidgetName()"
      />
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyMobileWidgetsActionComponent extends WidgetStep {
  private readonly devices = inject(DeviceService);

  /**
   * Compares the stored properties by reference before a new object is built. With the comparison
   * placed last, each emission would pass as a change, because the object is fresh every time. A
   * null value becomes undefined.
   */
  protected readonly actionPropertiesObservable = this.mobileWidgetActionObservable.pipe(
    map((action) => action?.actionProperties),
    distinctUntilChanged(),
    map((chosen) => ({ property: chosen?.property, value: chosen?.value ?? undefined })),
  );
  /**
   * Passes on a device only when the lookup returns a different object from last time, whatever
   * else has changed in the actions.
   */
  protected readonly deviceObservable = this.mobileWidgetActionObservable.pipe(
    map((action) => this.devices.get(action?.deviceId)),
    distinctUntilChanged(),
  );

  protected deleteAction(action: MobileWidgetAction): void {
    this.widgets.removeAction(action);
    this.backToWidgetList();
  }

  protected goToSelectWidgetName(): void {
    void this.tablet.pushDetail('mobile-widget-name', [this.actionId]);
  }
}
