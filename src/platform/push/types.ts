/** A push as the device delivers it. Android has its details as JSON in `extras`, iOS in the other fields. */
export interface Notification {
  extras?: string;
  quillfen_type?: number | string;
  quillfen_user_id?: string;
  quillfen_content?: unknown;
}

export interface Push {
  /**
   * Asks for the member's consent, if the phone wants it. `opened` is called when the member taps a
   * notification, also for the one that launched the app. `received` is called when a notification arrives.
   */
  start(listeners: { opened(notification: Notification): void; received(): void }): void;
  /** Resolves to `null` where no push can reach this device, and before `start`. */
  registrationId(): Promise<string | null>;
  /** Takes the app's notifications out of the tray, and the number off its icon. */
  clearAll(): void;
  setBadge(count: number): void;
}
