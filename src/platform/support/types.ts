import type { Shown } from '../../core/ui';

/**
 * The chat with the customer service: a vendor's module runs it where the build has one, else our own
 * service.
 */
export interface Support {
  /** Signs the person in to the customer service with this account. */
  setup(account: SupportAccount): Promise<void>;
  logout(): Promise<void>;
  /** Opens the chat. `language` is the one in which a newcomer is greeted. */
  present(language: string): void;
  dismiss(): void;
  watch(listeners: SupportListeners): void;
}

export interface SupportAccount {
  userName: string;
  /** The token of the signed-in member. Without one, the device has a conversation of its own. */
  token?: string;
  password: string;
  appKey: string;
  tenantId: string;
  /** The account of the customer service that replies. */
  agent: string;
}

export interface SupportListeners {
  /** `count` more replies have come; 0: all have been read. */
  unread(count: number): void;
  wantsLog(): void;
  /** Shows our own chat. A vendor's module has a window of its own. */
  window(chat: SupportChat): Shown;
}

export interface SupportChat {
  /** The chat's current state: the same object until something changes. */
  read(): SupportView;
  listen(listener: () => void): () => void;
  /** Rejects when the service can't be reached: the message is not on the list then. */
  write(text: string): Promise<void>;
}

export interface SupportView {
  /** The chat's messages, the oldest first; missing until the first response of the service. */
  messages?: readonly SupportMessage[];
  unreachable: boolean;
}

export interface SupportMessage {
  id: string;
  /** The message's number in the conversation; missing while the message is on its way to the service. */
  no?: number;
  /** Whether the member has written the message, not the customer service. */
  own: boolean;
  text: string;
  /** When the message was sent, in milliseconds. */
  at: number;
}

/** The response of our own service to each request: the messages since the one that the request has named. */
export interface SupportNews {
  messages: Required<SupportMessage>[];
  unread: number;
  /** Set when the staff wants the app's log: the request's number, until the app has sent it back. */
  wantsLog?: number;
}
