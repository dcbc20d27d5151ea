import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';

/** The party that a member is writing or changing. */
export class PartyInfo {
  partyName = '';
  /** The start in seconds; 0 for at once, `undefined` until it is chosen. */
  partyTimesNum: number | undefined = undefined;
  /** The place: its name, its id in the place search, its city and its street. */
  partyArea = '';
  partyUid = '';
  partyCity = '';
  address = '';
  /** How many guests may come. */
  partyNum = 2;
  /** The reward in diamonds, as it was chosen or typed. */
  partyRedEnvelops = '';
  /** Whether the host provides hotel and flight for guests from elsewhere. */
  partyJDJPflag = false;
  partyIntroduce = '';
  anonymous = false;

  constructor(known: Partial<PartyInfo> = {}) {
    Object.assign(this, known);
    observed(this, 'set');
  }

  set(fields: Partial<PartyInfo>): void {
    Object.assign(this, fields);
  }
}

const longestHistory = 9;

/** The places that were searched for, and the draft of a new party while the member visits other pages. */
export class PartyStore {
  partyInfo = new PartyInfo();
  /** Oldest first. */
  historicalRecords: string[] = [];

  constructor() {
    observed(this, 'clearPartyInfo', 'setHistory');
  }

  clearPartyInfo(): void {
    this.partyInfo = new PartyInfo();
  }

  async getHistoryRecords(userId: string): Promise<void> {
    const stored = await persisted.placesSearched(userId).get();
    this.setHistory(stored?.history ?? []);
  }

  /** Adds a search text to the history. A text that the history already has keeps its place. */
  addHistoryRecords(text: string, userId: string): Promise<void> {
    if (!text.trim()) return Promise.resolve();
    return this.keepHistory([...new Set([...this.historicalRecords, text])].slice(-longestHistory), userId);
  }

  clearSearchlist = (userId: string): Promise<void> => this.keepHistory([], userId);

  private setHistory(history: string[]): void {
    this.historicalRecords = history;
  }

  private async keepHistory(history: string[], userId: string): Promise<void> {
    this.setHistory(history);
    await persisted.placesSearched(userId).trySet({ history });
  }
}
