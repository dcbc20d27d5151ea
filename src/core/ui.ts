/**
 * The door from logic to the screen. Stores and services ask, tell and open pages through it and know nothing
 * of React or of the navigation library. `app` installs the real one, a test a recorder with prepared answers.
 */
import type { NavigationType } from './navigation';

/** A text, or a run of pieces of which some stand out. */
export type RichText = string | { text: string; bold?: boolean; gold?: boolean }[];

export interface Dialog {
  /** The numbered layout, 1 to 14. */
  type?: number;
  /** The light card, or the dark one that asks inside the member's world. */
  look?: 'light' | 'dark';
  title?: string;
  content?: RichText | null;
  btnString?: string;
  cancelString?: string;
  closeBtn?: boolean;
  withoutCloseBtn?: boolean;
  diamonds?: number | string;
  /** What it costs, in a line of its own, where the content doesn't say so. */
  price?: string;
  showCheckBox?: boolean;
  notShowAgain?: boolean;
  notShowAgainText?: string;
  tip?: string;
  minBalanceTitle?: string;
  minBalance?: number;
  userBalanceTitle?: string;
  userBalance?: number;
  placeholder?: string;
  onChangeText?: (text: string) => void;
  partyTime?: string;
  partyArea?: string;
  /** A touch on the backdrop, or the back key, leaves the dialog where it is. */
  modal?: boolean;
  /** It is about the page below it, and leaves when another one opens. */
  ofPage?: boolean;
  /** Takes the dialog away when it settles: the answer is then "dismiss". */
  until?: Promise<unknown>;
}

export interface DialogResult {
  type: 'confirm' | 'cancel' | 'dismiss';
  notShowAgain: boolean;
}

export const nothingShown = (): Shown => Object.assign(Promise.resolve(), { close() {} });

/**
 * What `ui.show` can show, by name. A feature adds its own views where it registers them:
 * `declare module '../../core/ui' { interface Views { giftPicker: { receiverId: string } } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: features extend it
export interface Views {}

/**
 * Every page by its name, with what it is told; `undefined` where that is nothing. A feature adds its own where it
 * lists them: `declare module '../../core/ui' { interface Routes { ChatMain: { userId: string } } }`
 */
export interface Routes {
  /** Each side of the door, as it begins. */
  App: undefined;
  Auth: undefined;
}
export type PageName = keyof Routes;

/** Pages that open without being told anything. */
export type PlainPage = { [Name in PageName]: Routes[Name] extends undefined ? Name : never }[PageName];

/** What pages answer that somebody opens with `ui.choose`. Features declare them beside their `Routes`. */
// biome-ignore lint/suspicious/noEmptyInterface: features extend it
export interface Answers {}

/** What the component of a page receives. `answer` closes the page, too. */
export type PageProps<Name extends PageName> = {
  route: { params: Routes[Name] };
} & (Name extends keyof Answers ? { answer(value: Answers[Name]): void } : unknown);

/** What is told to a page. */
type Told<Params> = undefined extends Params
  ? [params?: Params]
  : object extends Params
    ? [params?: Params]
    : [params: Params];

/** Resets that have another name than the page they lead to. */
interface Renamed {
  [NavigationType.HomePageAndMyTaskScreen]: Routes['MyTaskScreen'];
  [NavigationType.DiscoverAndActivityDetailScreen]: Routes['ActivityDetailScreen'];
  [NavigationType.FirstCompleteClubSecretarySet]: { clubId: string; type: 'new'; clubType: 'self' | 'other' };
}
export type ResetParams<Type extends NavigationType> = Type extends keyof Renamed
  ? Renamed[Type]
  : `${Type}` extends PageName
    ? Routes[`${Type}`]
    : undefined;

/** Settles when the view has gone; `close` sends it away early. */
export interface Shown extends Promise<void> {
  close(): void;
}

export interface Ui {
  /** One sentence at the top of the screen. One for the time being goes as soon as there is more to tell. */
  toast(text: string, kind?: 'danger' | 'success' | 'meanwhile', about?: string): void;
  /** Takes away what was told about the last try of that operation. */
  tryAgain(about: string): void;
  /** Closed from outside, it answers "dismiss". */
  ask(dialog: Dialog): Promise<DialogResult>;
  show<Name extends keyof Views>(view: Name, props: Views[Name]): Shown;
  /** Takes every dialog, sheet and popup away. */
  closeAll(): void;
  /** Returns to that page, or opens it, in whichever stack holds it. The same about somebody else is another page. */
  open<Name extends PageName>(name: Name, ...told: Told<Routes[Name]>): void;
  /** Opens a page above this one, even if the same page lies further down. A double tap opens it once. */
  openAbove<Name extends PageName>(name: Name, params: Routes[Name]): void;
  /** Opens a page for its answer: there is none when it is left without. */
  choose<Name extends PageName & keyof Answers>(
    name: Name,
    params: Routes[Name],
  ): Promise<Answers[Name] | undefined>;
  /** Stands for the page in front: another one, or the same about somebody else, is another place. */
  place(): string;
  /** Builds the signed-in stack anew: a tab, and the pages above it. */
  reset<Type extends NavigationType>(type: Type, ...told: Told<ResetParams<Type>>): void;
  hideKeyboard(): void;
}

export const ui = { place: () => '', tryAgain() {} } as Partial<Ui> as Ui;

/**
 * An answer that comes late opens nothing over another page:
 *
 *     const isHere = pageInFront();
 *     const bill = await api.order(room);
 *     if (isHere()) ui.open('Bill', bill);
 */
export function pageInFront(): () => boolean {
  const page = ui.place();
  return () => ui.place() === page;
}

let onlyToasts = false;

/**
 * Tells what has become of something. Where the page that it concerns isn't in front, whatever `work` asks is a mere
 * toast, and nothing that it opens comes.
 */
export function tellFrom<Result>(isHere: () => boolean, work: () => Result): Result {
  const before = onlyToasts;
  onlyToasts ||= !isHere();
  try {
    return work();
  } finally {
    onlyToasts = before;
  }
}

let subject: string | undefined;

/** What `work` tells is about that operation, and stands until somebody tries it again. */
export function tellAbout<Result>(operation: string | undefined, work: () => Result): Result {
  const before = subject;
  subject = operation;
  try {
    return work();
  } finally {
    subject = before;
  }
}

export const plain = (text: RichText) =>
  typeof text === 'string' ? text : text.map((piece) => piece.text).join('');

export function installUi(how: Ui): void {
  const doors: Pick<Ui, 'toast' | 'ask' | 'show' | 'open' | 'openAbove' | 'reset'> = {
    toast: (text, kind, about = subject) => how.toast(text, kind, about),
    ask(dialog) {
      if (!onlyToasts) return how.ask(dialog);
      const text = dialog.title || dialog.content;
      if (text) ui.toast(plain(text));
      return Promise.resolve({ type: 'dismiss', notShowAgain: false });
    },
    show: (view, props) => (onlyToasts ? nothingShown() : how.show(view, props)),
    open: (...page) => void (onlyToasts || how.open(...page)),
    openAbove: (...page) => void (onlyToasts || how.openAbove(...page)),
    reset: (...pages) => void (onlyToasts || how.reset(...pages)),
  };
  Object.assign(ui, how, doors);
}
