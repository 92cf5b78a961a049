import { Injectable } from '@angular/core';
import { Observable, catchError, map, of } from 'rxjs';
import { UserPermissionManagerService } from '../../../../codegen/tavrino-module/users';
import { ServerManagerService } from '../connection/server-manager.service';

/** Tells the items that are closed to this user from those that are gone: the box leaves out both. */
@Injectable({ providedIn: 'root' })
export class ClosedItemsService {
  constructor(
    private readonly permissions: UserPermissionManagerService,
    private readonly serverManager: ServerManagerService,
  ) {}

  /** Asks the box for a test of ids. Where it doesn't answer, any item may be closed. */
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
