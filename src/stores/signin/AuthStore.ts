import { observed } from '../../core/observed';

/** The service's decision about a new member's application. `result`: 1 approved, -1 rejected. */
export interface AuthResult {
  user_id: number | null;
  result: number | null;
  reason: string | null;
}

/** How much is added to a new member's place in the queue for approval, which the waiting page shows. */
const queueOffset = 375;

/** The data that the pages before and during registration share. */
export class AuthStore {
  /** The country code of the phone number, with its "+". */
  codeArea = '+86';
  /**
   * The decision about the new member's application. Each one is a new object, so that reactions run even if
   * it equals the last one.
   */
  authResult: AuthResult = { user_id: null, result: null, reason: null };
  sequence: number | null = null;
  /** Ends the reaction to `authResult` that the waiting page has started. */
  auditResultDisposer: (() => void) | null = null;

  /** The phone number whose password was changed last: the sign-in page forgets the old password. */
  renewed: { mobile: string } | undefined = undefined;

  constructor() {
    observed(
      this,
      'renewPassword',
      'chooseCodeArea',
      'changeSequence',
      'changeResult',
      'setAuditResultDisposer',
    );
  }

  renewPassword(mobile: string): void {
    this.renewed = { mobile };
  }

  chooseCodeArea(code: string): void {
    this.codeArea = code;
  }

  /** Sets the place in the queue for approval. `ahead` is the number of people who wait before this one. */
  changeSequence(ahead: number): void {
    this.sequence = queueOffset + ahead;
  }

  changeResult(result: AuthResult): void {
    this.authResult = { ...result };
  }

  setAuditResultDisposer(stop: (() => void) | null): void {
    this.auditResultDisposer = stop;
  }
}
