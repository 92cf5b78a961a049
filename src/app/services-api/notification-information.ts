/** The answer that a notification waits for. */
export const AcknowledgmentTypeEnum = {
  OK: 'OK',
  WAITOK: 'WAIT_OK',
  WAITYESNO: 'WAIT_YES_NO',
  WAITOKCANCEL: 'WAIT_OK_CANCEL',
} as const;
export type AcknowledgmentTypeEnum =
  (typeof AcknowledgmentTypeEnum)[keyof typeof AcknowledgmentTypeEnum];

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
  resources: string[];
}
