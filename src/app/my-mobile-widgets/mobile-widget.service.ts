import { DestroyRef, Injectable, Injector, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Observable, firstValueFrom } from 'rxjs';
import { v4 as uuid } from 'uuid';
import { announceWidgets } from '../../../plugins/varko-tavrino-widgetplugin/tavrino-widgets-plugin';
import { untilLoaded } from '../../platform/until-loaded';
import { SqlDatabases } from '../../platform/sql-databases';
import { Device } from '../services-api/devices/device';
import { MobileWidgetAction, OPEN_IN_THE_APP } from './mobile-widget-action';

/** The buttons for the current box on the phone's home screen and the watch. */
@Injectable({ providedIn: 'root' })
export class MobileWidgetService {
  readonly isAvailable = !!inject(SqlDatabases);
  /** Also set by `WidgetKeeper`, which loads it. */
  readonly actionsSubject = new BehaviorSubject<MobileWidgetAction[]>([]);
  /** Whether the current box's list has loaded. Until then it is empty, and nothing is saved. */
  readonly isLoaded = signal(false);
  /** True after a logout, which hides the box's buttons. Set by the session service. */
  readonly logoutSubject = new BehaviorSubject(false);

  constructor(
    private readonly injector: Injector,
    private readonly destroyRef: DestroyRef,
  ) {}

  /** Called once when the platform is ready. The code that reads and saves the buttons is loaded on phones only. */
  async start(): Promise<void> {
    if (!this.isAvailable) return;
    const { WidgetKeeper } = await firstValueFrom(
      untilLoaded(() => import('./saving/widget-keeper')),
    );
    if (this.destroyRef.destroyed) return;
    const keeper = this.injector.get(WidgetKeeper);
    keeper.initializeActionsSave(this);
    keeper.deleteOldServers();
  }

  getActions(): Observable<MobileWidgetAction[]> {
    return this.actionsSubject.asObservable();
  }

  setActions(actions: MobileWidgetAction[]): void {
    this.actionsSubject.next([...actions]);
  }

  createMobileWidgetAction(): MobileWidgetAction {
    const action = { id: uuid(), name: this.text('MOBILE_WIDGET.NEW_ACTION') };
    this.setActions([...this.actionsSubject.value, action]);
    return action;
  }

  removeAction(action: MobileWidgetAction): void {
    this.setActions(this.actionsSubject.value.filter(({ id }) => id !== action.id));
  }

  setDevice(actionId: string, device: Device): void {
    this.change(actionId, {
      deviceId: device.id,
      groupCommand: null,
      name: device.information.value?.itemName ?? '',
      actionProperties: { property: OPEN_IN_THE_APP },
    });
  }

  setGroupCommandType(actionId: string, groupCommandType: string, groupCommandId: string): void {
    this.change(actionId, {
      deviceId: null,
      groupCommand: { groupCommandType, groupCommandId },
      name: this.text(`GROUP_${groupCommandType}`),
      actionProperties: { property: null, value: null },
    });
  }

  setAction(actionId: string, actionProperties: MobileWidgetAction['actionProperties']): void {
    this.change(actionId, { actionProperties });
  }

  setName(actionId: string, name: string): void {
    this.change(actionId, { name });
  }

  changeStatus(): void {
    announceWidgets();
  }

  private text(key: string): string {
    return this.injector.get(TranslateService).instant(key);
  }

  private change(actionId: string, changes: Partial<MobileWidgetAction>): void {
    const actions = this.actionsSubject.value;
    if (!actions.some(({ id }) => id === actionId)) return;
    this.setActions(actions.map((old) => (old.id === actionId ? { ...old, ...changes } : old)));
  }
}
