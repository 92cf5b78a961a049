import { Injectable } from '@angular/core';
import { createStore, del, get, set, values } from 'idb-keyval';
import { Server } from './server';

/**
 * Stores boxes and settings on this device. All methods are async, so that the exception of a browser
 * that forbids storage becomes a rejected promise.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly servers = createStore('VARKO__.__LIB_SERVERS', 'keyval');
  private readonly choices = createStore('VARKO__.__LIB_STORAGE', 'keyval');

  async getServers(): Promise<Server[]> {
    const texts = await values<string>(this.servers);
    return texts.flatMap((text) => {
      try {
        return Server.from(text);
      } catch (error) {
        console.log('A stored box is unreadable', error);
        return [];
      }
    });
  }

  async saveServer(server: Server): Promise<void> {
    return set(server.serialNumber, `${server}`, this.servers);
  }

  async removeServer(serialNumber: string): Promise<void> {
    return del(serialNumber, this.servers);
  }

  async get<T>(key: string): Promise<T | undefined> {
    return get(key, this.choices);
  }

  async set(key: string, value: unknown): Promise<void> {
    return set(key, value, this.choices);
  }
}
