import { TabletService } from '../tablet.service';

/** Opens a notification of another box, after a login to it. */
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
