/** The customer service's chat, run by a vendor's own module. */
export interface Support {
  /** False: this build has no such chat, and `present` can't open one. */
  readonly available: boolean;
  /** From now on the other side knows the person by this name. */
  setup(account: SupportAccount): Promise<void>;
  logout(): Promise<void>;
  present(): void;
  /** Closes its window, if it is open. */
  dismiss(): void;
  watch(listeners: { unread(count: number): void; wantsLog(): void }): void;
}

export interface SupportAccount {
  userName: string;
  password: string;
  appKey: string;
  tenantId: string;
  /** The service's account that answers. */
  agent: string;
}
