/**
 * Gives logic access to the screen. Through it, stores and services show dialogs and messages and open pages,
 * and know nothing of React or of the navigation library. `app` installs the real `ui`; tests install one
 * that records the calls and gives prepared answers.
 */
import type { NavigationType } from './navigation';

/** A plain text, or pieces of a text, some of them bold or golden. */
export type RichText = string | { text: string; bold?: boolean; gold?: boolean }[];

export interface Dialog {
  /** The number of the dialog's layout, 1 to 14. */
  type?: number;
  /** The colour of the dialog; "light" by default. */
  look?: 'light' | 'dark';
  title?: string;
  content?: RichText | null;
  btnString?: string;
  cancelString?: string;
  closeBtn?: boolean;
  withoutCloseBtn?: boolean;
  diamonds?: number | string;
  /** The price, which is shown on a line of its own. For dialogs whose content doesn't name it. */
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
  /** Neither a touch on the backdrop nor the back key closes the dialog. */
  modal?: boolean;
  /** The dialog belongs to the page below it, and closes when another page opens. */
  ofPage?: boolean;
  /** When this promise settles, the dialog closes with the result "dismiss". */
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
 * The parameters of every page, by its name; `undefined` for a page without any. A feature adds its own where
 * it lists them: `declare module '../../core/ui' { interface Routes { ChatMain: { userId: string } } }`
 */
export interface Routes {
  /** The pages of a signed-in member, as one stack. `Auth` is the stack of the sign-in. */
  App: undefined;
  Auth: undefined;
}
export type PageName = keyof Routes;

/** Pages that need no parameters. */
export type PlainPage = { [Name in PageName]: Routes[Name] extends undefined ? Name : never }[PageName];

/** The results of pages that are opened with `ui.choose`. Features declare them beside their `Routes`. */
// biome-ignore lint/suspicious/noEmptyInterface: features extend it
export interface Answers {}

/** The props of a page's component. `answer` resolves `ui.choose` and closes the page. */
export type PageProps<Name extends PageName> = {
  route: { params: Routes[Name] };
} & (Name extends keyof Answers ? { answer(value: Answers[Name]): void } : unknown);

/** The last argument of `ui.open`: the page's parameters, which can be left out if all are optional. */
type Told<Params> = undefined extends Params
  ? [params?: Params]
  : object extends Params
    ? [params?: Params]
    : [params: Params];

/** The parameters of those types of `ui.reset` that aren't named after the page that they open. */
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

/** A view that `ui.show` has opened. Resolves when the view has closed; `close` closes it early. */
export interface Shown extends Promise<void> {
  close(): void;
}

export interface Ui {
  /**
   * Shows one sentence at the top of the screen. The next toast replaces one of the kind `meanwhile` at once.
   * `about` names the operation that the sentence is about, for `removeToasts`.
   */
  toast(text: string, kind?: 'danger' | 'success' | 'meanwhile', about?: string): void;
  /** Removes the toasts about an operation: it is tried again, or has worked after all. */
  removeToasts(about: string): void;
  /** Shows a dialog and resolves with the member's choice, or with "dismiss" if it closed without one. */
  ask(dialog: Dialog): Promise<DialogResult>;
  show<Name extends keyof Views>(view: Name, props: Views[Name]): Shown;
  /** Closes every dialog, sheet and popup. */
  closeAll(): void;
  /**
   * Returns to the page `name`, or opens it, in whichever stack holds it. The same page about another member
   * is another page.
   */
  open<Name extends PageName>(name: Name, ...told: Told<Routes[Name]>): void;
  /** Opens a page above the one in front, even if it is open further down. A double tap opens it once. */
  openAbove<Name extends PageName>(name: Name, params: Routes[Name]): void;
  /** Opens a page and resolves with its result, or with `undefined` if the member leaves it without one. */
  choose<Name extends PageName & keyof Answers>(
    name: Name,
    params: Routes[Name],
  ): Promise<Answers[Name] | undefined>;
  /** Identifies the page in front. The same page about another member has another value. */
  place(): string;
  /** Closes all open pages and shows the tab that belongs to `type`, or the pages above that tab. */
  reset<Type extends NavigationType>(type: Type, ...told: Told<ResetParams<Type>>): void;
  hideKeyboard(): void;
}

export const ui = { place: () => '', removeToasts() {} } as Partial<Ui> as Ui;

/**
 * Returns a function that tells whether the page in front is still the same one. A response that comes late
 * must open nothing over another page:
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
 * Runs `work`, which tells the member how an operation ended. If the page that began it is no longer in
 * front, dialogs become mere toasts, and no view or page opens.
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

/** Runs `work`. Toasts that it shows are about `operation`: `ui.removeToasts(operation)` removes them. */
export function tellAbout<Result>(operation: string | undefined, work: () => Result): Result {
  const before = subject;
  subject = operation;
  try {
    return work();
  } finally {
    subject = before;
  }
}

export const plainText = (text: RichText) =>
  typeof text === 'string' ? text : text.map((piece) => piece.text).join('');

export function installUi(how: Ui): void {
  const doors: Pick<Ui, 'toast' | 'ask' | 'show' | 'open' | 'openAbove' | 'reset'> = {
    toast: (text, kind, about = subject) => how.toast(text, kind, about),
    ask(dialog) {
      if (!onlyToasts) return how.ask(dialog);
      const text = dialog.title || dialog.content;
      if (text) ui.toast(plainText(text));
      return Promise.resolve({ type: 'dismiss', notShowAgain: false });
    },
    show: (view, props) => (onlyToasts ? nothingShown() : how.show(view, props)),
    open: (...page) => void (onlyToasts || how.open(...page)),
    openAbove: (...page) => void (onlyToasts || how.openAbove(...page)),
    reset: (...pages) => void (onlyToasts || how.reset(...pages)),
  };
  Object.assign(ui, how, doors);
}
