import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';

/** The data of a party that a member is creating or editing. */
export class PartyInfo {
  partyName = '';
  /** When the party starts, in seconds; 0 for at once, `undefined` until a time is chosen. */
  partyTimesNum: number | undefined = undefined;
  /** The party's place. The next fields are its id in the place search, its city and its street. */
  partyArea = '';
  partyUid = '';
  partyCity = '';
  address = '';
  /** How many guests may come to the party. */
  partyNum = 2;
  /** The guests' reward in diamonds, as the host chose or typed it. */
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
  /** The texts that the member searched for, oldest first. */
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
