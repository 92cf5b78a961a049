import { TabletService } from '../tablet.service';

/** Leads through a box's login to one of its notifications, beside the journal. */
export function openOnBox(
  tablet: TabletService,
  serialNumber: string,
  notificationId: string,
): Promise<boolean> {
  const id = encodeURIComponent(notificationId);
  const redirectTo = `notifications(detail:notification-details/${id}//settings:empty//actions:empty)`;
  const extras = { queryParams: { redirectTo } };
  return tablet.pushMaster('server-discovery', ['login', serialNumber], extras);
}
