import { clubApi, type GameCard } from '../../api/clubApi';
import { rowsIn } from '../../api/rowsIn';
import { observed } from '../../core/observed';
import { AdventureGameTypeEnum } from '../../models/club';

const { Risk, Truth } = AdventureGameTypeEnum;

const allCards = 100;
/** When a stack has only this many cards left, the cards already played are added again. */
const fewCards = 5;

const lists = {
  [Risk]: ['adventureList', 'showAdventureList'],
  [Truth]: ['truthList', 'showTruthList'],
} as const;

/** The cards of truth or dare: all of them, and the two stacks on the table, the top card first. */
export class ClubGameStore {
  adventureList: GameCard[] = [];
  truthList: GameCard[] = [];
  showAdventureList: GameCard[] = [];
  showTruthList: GameCard[] = [];
  /** The text that the member writes in place of the top card's; `undefined` until she begins. */
  diyContent: string | undefined = undefined;

  constructor() {
    observed(this, 'set');
  }

  private set(fields: Partial<ClubGameStore>): void {
    Object.assign(this, fields);
  }

  clear = () => this.set({ diyContent: undefined });
  setDiyContent = (diyContent: string) => this.set({ diyContent });

  getAdventureList = () => this.load(Risk);
  getTruthList = () => this.load(Truth);

  /** Loads the truth cards or the dare cards. If that fails, it rejects, and the cards loaded before stay. */
  private async load(type: AdventureGameTypeEnum): Promise<void> {
    const [all, stack] = lists[type];
    const list = rowsIn((await clubApi.getGameList(type, allCards)).list);
    this.set({ [all]: list, [stack]: list });
  }

  /** Removes a stack's top card. When few are left, the cards already played return below them, shuffled. */
  updateList(type: AdventureGameTypeEnum): void {
    this.clear();
    if (!lists[type]) return;
    const [all, stack] = lists[type];
    const left = this[stack].slice(1);
    const seen = left.length === fewCards ? shuffled(this[all].filter((card) => !left.includes(card))) : [];
    this.set({ [stack]: [...left, ...seen] });
  }
}

function shuffled<Item>(items: Item[]): Item[] {
  const rest = [...items];
  return items.map(() => rest.splice(Math.floor(Math.random() * rest.length), 1)[0]);
}
