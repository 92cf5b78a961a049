import { Injectable } from '@angular/core';
import { Observable, catchError, map, of } from 'rxjs';
import { UserPermissionManagerService } from '../../../../codegen/tavrino-module/users';
import { ServerManagerService } from '../connection/server-manager.service';

/** Finds out whether a missing item is deleted or only not accessible to this user: the box returns neither. */
@Injectable({ providedIn: 'root' })
export class ClosedItemsService {
  constructor(
    private readonly permissions: UserPermissionManagerService,
    private readonly serverManager: ServerManagerService,
  ) {}

  /** Emits a function that tells whether an id is inaccessible. If the request fails, it is true for all. */
  read(): Observable<(id: string) => boolean> {
    const login = this.serverManager.connectionInformation.value?.credentials.login ?? '';
    return this.permissions
      .userPermissionManagerGetterRestrictedItemsByRole<Record<string, string[]>>('')
      .pipe(
        map(({ value }) => {
          const closed = value[login] ?? [];
          return (id: string) => closed.includes(id);
        }),
        catchError(() => of(() => true)),
      );
  }
}
