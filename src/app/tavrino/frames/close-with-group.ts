import { inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { combineLatest, filter } from 'rxjs';
import { PageState } from '../../panes/page-state';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { PopInService } from '../services/pop-in.service';

/** For a page of the detail pane that is about one group: closes it, and says why, when the box no longer has the group. */
export function closeWithGroup(id: string): void {
  const popIns = inject(PopInService);
  const tablet = inject(TabletService);
  const page = inject(PageState);
  combineLatest([inject(GroupService).isMissing(id), toObservable(page.shown)])
    .pipe(
      filter(([isMissing]) => isMissing && page.shown()),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      void tablet.popDetail();
      popIns.showMessage('NAVIGATION.NOT_EXISTING', true);
    });
}
