import dayjs from 'dayjs';
import { Resource, ResourceInformation } from '../../services-api/resources/resource';
import { PopInService } from '../../tavrino/services/pop-in.service';

export interface Tile {
  resource: Resource;
  /** Index in the box's list. */
  index: number;
  time: number;
  isVideo: boolean;
  /** Whether it is the first of its day, in this device's time zone. */
  isNewDate: boolean;
}

/** Recordings that are still loading have no tile, but count for the index. */
export function tilesOf(resources: Resource[], known: (ResourceInformation | null)[]): Tile[] {
  return resources.flatMap((resource, index) => {
    const [before, own] = [known[index - 1], known[index]];
    if (!own) return [];
    const time = own.itemTimestamp ?? 0;
    const isNewDate = !before || !dayjs(time).isSame(before.itemTimestamp, 'day');
    return { resource, index, time, isVideo: own.resourceType === 'VIDEO', isNewDate };
  });
}

/** Translation key for today and yesterday; undefined for older days, which are shown by their date. */
export function dayName(time: number, today: number): string | undefined {
  const day = dayjs(time);
  if (day.isSame(today, 'day')) return 'CAMERA.RESOURCES.DATE.TODAY';
  return day.add(1, 'day').isSame(today, 'day') ? 'CAMERA.RESOURCES.DATE.YESTERDAY' : undefined;
}

export const timeOfDay = (time: number) => dayjs(time).format('HH:mm');

export function confirmDeletion(popIns: PopInService, remove: () => unknown): void {
  void popIns.showAlertModal(
    remove,
    'CAMERA.RESOURCES.ALERT.TITLE',
    'CAMERA.RESOURCES.ALERT.MESSAGE',
    'CAMERA.RESOURCES.ALERT.DIALOG_CANCEL',
    'CAMERA.RESOURCES.ALERT.DIALOG_OK',
  );
}
