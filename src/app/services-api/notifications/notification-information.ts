import {
  ResponseOperationNotificationBeanResult,
  TextOf,
} from '../../../../codegen/tavrino-module/models';

/** The answer that a notification waits for. */
export const { AcknowledgmentTypeEnum } = ResponseOperationNotificationBeanResult;
export type AcknowledgmentTypeEnum = TextOf<typeof AcknowledgmentTypeEnum>;

export interface NotificationInformation {
  /** Only those for client applications pop up. */
  type: 'CLIENT_APPLICATION' | 'EMAIL' | 'SILENT' | 'SYSTEM';
  /** Whether each login has read it. */
  recipients: Record<string, boolean>;
  acknowledgmentType: AcknowledgmentTypeEnum;
  /** True for OK and yes; null while nobody has answered. */
  acknowledgmentAnswer: { answer: boolean } | null;
  isExpired: boolean;
  /** How long it stays valid, in milliseconds; 0 for ever. */
  expiration: number;
  /** Milliseconds since the epoch. */
  itemTimestamp: number;
  priority: 'HIGH' | 'NORMAL' | 'LOW';
  title: string;
  message: string;
  /** Ids of the pictures attached. */
  resources?: string[];
}
