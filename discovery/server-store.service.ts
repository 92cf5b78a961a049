import { Injectable } from '@angular/core';
import { BehaviorSubject, Subscription, delay } from 'rxjs';
import { BonjourService } from './bonjour.service';
import { isSameSerialNumber } from './serial-number';
import { SERVER_STATUS, Server } from './server';
import { StorageService } from './storage.service';

/** Milliseconds between a box's announcement and its entry in the list: it can't answer a probe at once. */
const REPORT_DELAY = 300;

/** The list of boxes, both those stored on this device and those found in the network. */
@Injectable({ providedIn: 'root' })
export class ServerStoreService {
  private readonly servers$ = new BehaviorSubject<Server[]>([]);
  readonly store$ = this.servers$.asObservable();
  /** Whether the stored boxes have been read. Until then an empty list means nothing. */
  isRead = false;
  private start = 0;
  private search?: Subscription;
  private isRunning = true;

  constructor(
    private readonly storage: StorageService,
    private readonly bonjour: BonjourService,
  ) {
    void this.initStore();
  }

  /**
   * Empties the list, reads the stored boxes and restarts the search. Nothing is found meanwhile: whoever announced a
   * stored box would have it checked at his address as a new one.
   */
  async initStore(): Promise<void> {
    const start = ++this.start;
    this.search?.unsubscribe();
    this.isRead = false;
    this.publish([]);
    const stored = await this.storage.getServers().catch((error) => {
      console.log("The stored boxes can't be read", error);
      return null;
    });
    // A later call publishes the boxes itself; publishing them twice would check them twice
    if (start !== this.start) return;
    this.isRead = !!stored && this.isRunning;
    this.publish(stored ?? []);
    this.search = this.bonjour.discovered$
      .pipe(delay(REPORT_DELAY))
      .subscribe((server) => this.discover(server));
    this.bonjour.startBonjourDiscovery();
  }

  /** Freezes the list until `runStore`. */
  killStore(): void {
    this.isRunning = false;
  }

  runStore(): void {
    this.isRunning = true;
  }

  find(serialNumber: string): Server | undefined {
    return this.servers$.value.find((server) =>
      isSameSerialNumber(server.serialNumber, serialNumber),
    );
  }

  get unreachable(): Server[] {
    return this.servers$.value.filter(({ status }) => status === SERVER_STATUS.KO);
  }

  /** Stores a box on this device, in place of one with the same serial number. */
  async add(server: Server): Promise<void> {
    server.local = true;
    const listed = this.find(server.serialNumber);
    this.publish([...this.servers$.value.filter((other) => other !== listed), server.copy()]);
    await this.save(server);
  }

  /** Removes a stored box. One that was only found in the network stays in the list. */
  async remove(serialNumber: string): Promise<void> {
    const listed = this.find(serialNumber);
    this.publish(this.servers$.value.filter((other) => other !== listed || !other.local));
    await this.storage.removeServer(serialNumber);
  }

  /** Changes only the given fields, so that simultaneous changes of others aren't undone. */
  async change(serialNumber: string, changes: Partial<Server>): Promise<void> {
    const listed = this.find(serialNumber);
    if (!listed) return;
    const changed = Object.assign(listed.copy(), changes);
    this.publish(this.servers$.value.map((server) => (server === listed ? changed : server)));
    if (changed.local) await this.save(changed);
  }

  /** Logs a failure only: the box stays in the list until the app is closed. */
  private save(server: Server): Promise<void> {
    return this.storage
      .saveServer(server)
      .catch((error) => console.log('The box is not stored', error));
  }

  private discover(found: Server): void {
    const listed = this.find(found.serialNumber);
    if (!listed) this.publish([...this.servers$.value, found]);
    else if (listed.local && ![listed.ip, listed.announcedIp].includes(found.ip)) {
      const changes = { announcedIp: found.ip, status: SERVER_STATUS.MODIFIED };
      void this.change(found.serialNumber, changes);
    }
  }

  /** Sorts by the last visit, latest first; boxes without one keep their order. */
  private publish(servers: Server[]): void {
    if (!this.isRunning) return;
    const visited = ({ lastTimeVisited = 0 }: Server) => lastTimeVisited;
    this.servers$.next(servers.toSorted((one, other) => visited(other) - visited(one)));
  }
}
