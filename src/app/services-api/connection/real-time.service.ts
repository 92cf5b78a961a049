import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { Connection } from '../../../../discovery/connection';
import { EventSocket } from '../../../platform/event-socket';
import { UNCHANGING, propertyName2CamelCase } from '../items/item-properties';
import { NotificationInformation } from '../notifications/notification-information';
import { ServerManagerService } from './server-manager.service';
import { CONNECTION_STATUS, TavrinoConnectionService } from './tavrino-connection.service';

const ITEM_EVENT = 'com/prosyst/mbs/services/m2m/rest/fim/ItemRemoteEvent';
export const PROPERTY_CHANGED = `${ITEM_EVENT}/PROPERTY_CHANGED`;
export const REGISTERED = `${ITEM_EVENT}/REGISTERED`;
export const UNREGISTERED = `${ITEM_EVENT}/UNREGISTERED`;

/** Milliseconds after which the status of a lost socket changes from ERROR to CLOSED. */
export const WS_CONNECTION_TIMEOUT = 5000;

/** An event of the box. Each kind has some of these properties. */
export interface RealTimeEvent {
  /** `PROPERTY_CHANGED`, `REGISTERED`, `UNREGISTERED` or another kind. */
  topic: string;
  properties: {
    /** Id of the item or notification. */
    id?: string;
    functionalItemType?: string;
    automationType?: string;
    serviceType?: string;
    /** The box's name of the property, with words joined by dots. */
    propertyName?: string;
    propertyValueOld?: unknown;
    propertyValueNew?: unknown;
    operationName?: string;
    notification?: NotificationInformation;
    ids?: string[];
    resourceType?: string;
    associatedItemUID?: string;
  };
}

/** A changed property with its name in camelCase. Null means no value. */
export interface ItemChange {
  id: string;
  name: string;
  before: unknown;
  value: unknown;
}

export function readChange({ topic, properties }: RealTimeEvent): ItemChange | undefined {
  const { id, propertyName, propertyValueOld, propertyValueNew } = properties;
  if (topic !== PROPERTY_CHANGED || !id || !propertyName) return undefined;
  if (UNCHANGING.includes(propertyName)) return undefined;
  return {
    id,
    name: propertyName2CamelCase(propertyName),
    before: propertyValueOld ?? null,
    value: propertyValueNew ?? null,
  };
}

/** Receives the box's events. Opens one socket for each new connection, and doesn't reconnect by itself. */
@Injectable({ providedIn: 'root' })
export class RealTimeService {
  /** Emits each event. Later subscribers don't get earlier ones. */
  readonly connection = new Subject<RealTimeEvent>();

  private close?: () => void;
  private closing?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly manager: ServerManagerService,
    private readonly status: TavrinoConnectionService,
    private readonly socket: EventSocket,
  ) {
    manager.connectionInformation.subscribe((connection) => {
      this.closeConnection();
      if (connection) this.create(connection);
    });
  }

  closeConnection(): void {
    clearTimeout(this.closing);
    this.close?.();
  }

  private create(connection: Connection): void {
    const { connectionStatus } = this.status;
    const { httpEndpoint } = connection.server;
    /** False after the socket was replaced: its closing is then ignored. */
    const isCurrent = () => this.manager.connectionInformation.value === connection;

    this.close = this.socket.open(
      `${httpEndpoint.replace(/^http(?=s?:\/\/)/, 'ws')}/remote/events/${ITEM_EVENT}/*`,
      connection.credentials,
      {
        opened: () => connectionStatus.next(CONNECTION_STATUS.CONNECTED),
        received: (message) => {
          const event = message as RealTimeEvent;
          if (event.properties) this.connection.next(event);
        },
        failed: (...details) => {
          console.error('RealTimeService onerror', ...details);
          if (isCurrent()) connectionStatus.next(CONNECTION_STATUS.ERROR);
        },
        closed: (...details) => {
          console.log('RealTimeService onclose', ...details);
          if (!isCurrent()) return;
          connectionStatus.next(CONNECTION_STATUS.ERROR);
          this.closing = setTimeout(
            () => connectionStatus.next(CONNECTION_STATUS.CLOSED),
            WS_CONNECTION_TIMEOUT,
          );
        },
      },
    );
  }
}
