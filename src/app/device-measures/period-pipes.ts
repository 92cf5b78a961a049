import { Pipe, PipeTransform } from '@angular/core';
import dayjs from 'dayjs';

function distanceTo(date: number): { count: number; unit: string } {
  const days = dayjs().diff(date, 'day');
  if (days < 30) return { count: days, unit: 'd' };
  if (days < 365) return { count: Math.floor(days / 30), unit: 'm' };
  return { count: Math.floor(days / 365), unit: 'y' };
}

/** How far a date lies back: the 7 of "7d". */
@Pipe({ name: 'deviceMeasuresPeriodLabel' })
export class DeviceMeasuresPeriodLabelPipe implements PipeTransform {
  transform(date?: number | null): string {
    return date ? String(distanceTo(date).count) : '';
  }
}

/** The d of "7d". */
@Pipe({ name: 'deviceMeasuresPeriodUnit' })
export class DeviceMeasuresPeriodUnitPipe implements PipeTransform {
  transform(date?: number | null): string {
    return date ? distanceTo(date).unit : '';
  }
}
