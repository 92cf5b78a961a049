import { DestroyRef, Injectable, WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  catchError,
  combineLatest,
  debounceTime,
  defer,
  delay,
  filter,
  map,
  merge,
  of,
  retry,
  share,
  startWith,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import {
  RemoteAccess,
  ServerService as ServerClient,
} from '../../../../codegen/server/server.service';
import { Connection } from '../../../../discovery/connection';
import { DiscoveryService } from '../../../../discovery/discovery.service';
import { Theme } from '../../../../theme/theme';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { untilAnswered } from '../../services-api/connection/until-answered';
import { ThemeService } from '../../services-api/users/theme.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { MobileWidgetAction } from '../mobile-widget-action';
import { WidgetButtons } from './widget-buttons';
import { WidgetButton, actionOf } from './widget-record';
import { WidgetTable } from './widget-table';

const SAVE_DELAY = 250;
const CLEAN_UP_DELAY = 1000;
const READ_AGAIN_DELAY = 2000;
const REMOTE_ACCESS_LIMIT = 5000;

interface WidgetList {
  actionsSubject: BehaviorSubject<MobileWidgetAction[]>;
  isLoaded: WritableSignal<boolean>;
  logoutSubject: Observable<boolean>;
}

/** The data from which a box's row is created. */
interface Draft {
  connectionInformation: Connection;
  /** Null if the box didn't answer in time. The buttons then keep their address. */
  remoteAccess: RemoteAccess | null;
  theme: Theme;
  actions: MobileWidgetAction[];
}

/** Loads the list of actions from the box's row at a login, and saves each change. */
@Injectable({ providedIn: 'root' })
export class WidgetKeeper {
  /** By serial number: the latest operation on the box's row, after which the next one starts. */
  private readonly queues = new Map<string, Promise<unknown>>();
  /** By serial number: the buttons as last read or written. */
  private readonly saved = new Map<string, WidgetButton[]>();
  /** Undefined until the current box's actions have loaded. */
  private draft?: Draft;
  /** The list of actions as last loaded or saved. */
  private savedActions?: MobileWidgetAction[];

  private readonly connectionWithRemoteAccess$ = this.manager.connectionInformation.pipe(
    filter((connection) => !!connection),
    switchMap((connectionInformation) => {
      const answer$ = this.serverClient.remoteAccess().pipe(
        untilAnswered(),
        catchError(() => of({ active: false, remotehostname: '' })), // the box doesn't have this service
        share(),
      );
      const late$ = timer(REMOTE_ACCESS_LIMIT).pipe(
        map(() => null),
        takeUntil(answer$),
      );
      return merge(answer$, late$).pipe(
        map((remoteAccess) => ({ connectionInformation, remoteAccess })),
      );
    }),
  );

  constructor(
    private readonly manager: ServerManagerService,
    private readonly serverClient: ServerClient,
    private readonly discovery: DiscoveryService,
    private readonly themes: ThemeService,
    private readonly table: WidgetTable,
    private readonly buttons: WidgetButtons,
    private readonly popIns: PopInService,
    private readonly destroyRef: DestroyRef,
  ) {}

  initializeActionsSave(list: WidgetList): void {
    this.manager.sessionChanges$
      .pipe(
        startWith(null),
        switchMap(() => this.followSession(list)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((draft) => void this.saveChange(draft));
    list.logoutSubject
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.hideButtons().catch(console.error));
  }

  /** Deletes the buttons of boxes that were removed from the app. */
  deleteOldServers(): void {
    this.discovery.servers$
      .pipe(
        switchMap((servers) =>
          of(servers).pipe(
            delay(CLEAN_UP_DELAY),
            filter(() => this.discovery.isListRead),
            switchMap(() => this.table.serials()),
            map((serials) =>
              serials.filter(
                (serial) => !servers.some(({ serialNumber }) => serialNumber === serial),
              ),
            ),
            switchMap((stale) => this.table.remove(stale)),
            catchError((error) => of(console.error(error))),
          ),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  /** Loads the current box's actions, then emits the data to save after each change. */
  private followSession({ actionsSubject, isLoaded }: WidgetList): Observable<Draft> {
    this.draft = undefined;
    isLoaded.set(false);
    actionsSubject.next([]);
    const serial = this.manager.connectionInformation.value?.server.serialNumber;
    if (!serial) return EMPTY;
    return defer(() => this.inTurn(serial, () => this.load(serial))).pipe(
      tap({ error: console.error }),
      retry({ delay: READ_AGAIN_DELAY }),
      switchMap((loaded) => {
        this.savedActions = loaded;
        actionsSubject.next(loaded);
        isLoaded.set(true);
        return combineLatest([
          // Also save loaded buttons, since the last logout has hidden them
          actionsSubject.pipe(filter((actions) => actions !== loaded || actions.length > 0)),
          this.connectionWithRemoteAccess$,
          this.themes.current,
        ]);
      }),
      map(([actions, connection, theme]) => (this.draft = { ...connection, actions, theme })),
      debounceTime(SAVE_DELAY),
    );
  }

  private async load(serial: string): Promise<MobileWidgetAction[]> {
    const buttons = (await this.table.read(serial))?.buttons ?? [];
    this.saved.set(serial, buttons);
    return buttons.map(actionOf);
  }

  /** Tells the user of a failure, unless only the address or the theme has changed. */
  private async saveChange(draft: Draft): Promise<void> {
    try {
      await this.saveWidget(draft, false);
      this.savedActions = draft.actions;
    } catch (error) {
      console.error(error);
      if (draft.actions !== this.savedActions) this.popIns.showMessage('SERVER_ERROR', true);
    }
  }

  /** Creates the buttons at once, while the caches contain this box, and saves them in turn. */
  private saveWidget(
    { connectionInformation, remoteAccess, theme, actions }: Draft,
    logout: boolean,
  ): Promise<void> {
    const { serialNumber, name, rememberMe, httpEndpoint } = connectionInformation.server;
    const former = this.saved.get(serialNumber) ?? [];
    const built = Promise.all(
      actions.map((action) => this.buttons.build(action, serialNumber, theme, former)),
    );
    built.catch(() => undefined); // an error is handled when its turn comes
    return this.inTurn(serialNumber, async () => {
      const buttons = await built;
      const former = remoteAccess ? undefined : await this.table.read(serialNumber);
      const remoteUrl = remoteAccess?.active ? `https://${remoteAccess.remotehostname}` : undefined;
      await this.table.write({
        serialNumber,
        name,
        serverHidden: logout || !rememberMe,
        baseUrl: remoteUrl ?? former?.baseUrl ?? httpEndpoint,
        buttons,
      });
      this.saved.set(serialNumber, buttons);
    });
  }

  /** Hides the buttons. If the list can't be saved, at least the existing row is hidden. */
  private async hideButtons(): Promise<void> {
    const serial = this.manager.connectionInformation.value?.server.serialNumber;
    if (!serial) return;
    if (this.draft) this.saveWidget(this.draft, true).catch(console.error);
    await this.inTurn(serial, async () => {
      const record = await this.table.read(serial);
      if (record && !record.serverHidden) await this.table.write({ ...record, serverHidden: true });
    });
  }

  /** Runs operations for a box one after the other, even if one fails. */
  private inTurn<T>(serial: string, step: () => Promise<T>): Promise<T> {
    const turn = Promise.resolve(this.queues.get(serial)).then(step);
    this.queues.set(
      serial,
      turn.catch(() => undefined),
    );
    return turn;
  }
}
