import {
  ResponseOperationNotificationBeanResult,
  TextOf,
} from '../../../../codegen/tavrino-module/models';

/** The kind of answer that a notification expects. */
export const { AcknowledgmentTypeEnum } = ResponseOperationNotificationBeanResult;
export type AcknowledgmentTypeEnum = TextOf<typeof AcknowledgmentTypeEnum>;

export interface NotificationInformation {
  /** Only those for client applications are shown in a dialog. */
  type: 'CLIENT_APPLICATION' | 'EMAIL' | 'SILENT' | 'SYSTEM';
  /** Whether it has been read, by user name. */
  recipients: Record<string, boolean>;
  acknowledgmentType: AcknowledgmentTypeEnum;
  /** True for OK and yes; null until somebody has answered. */
  acknowledgmentAnswer: { answer: boolean } | null;
  isExpired: boolean;
  /** Time until it expires, in milliseconds; 0 for never. */
  expiration: number;
  /** Milliseconds since the epoch. */
  itemTimestamp: number;
  priority: 'HIGH' | 'NORMAL' | 'LOW';
  title: string;
  message: string;
  /** Ids of attached pictures. */
  resources?: string[];
}

/** Whether the box counts it as expired. Without a time limit it never expires, whatever its flag says. */
export const hasExpired = (record: NotificationInformation | null): boolean =>
  !!record?.isExpired && record.expiration !== 0;
