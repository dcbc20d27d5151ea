/**
 * The fourteen numbered layouts of a dialog, and what the dark card does differently. `planOf` turns one
 * dialog into what its card draws; the card itself knows no numbers.
 */
import type { Dialog, DialogResult } from '../../core/ui';

type Part = 'title' | 'content' | 'price' | 'bigPrice' | 'tip' | 'balances' | 'reply' | 'field' | 'meeting';

interface Layout {
  parts: Part[];
  /**
   * "one" is the primary button alone, "two" the secondary and the primary. "swapped" has the confirming
   * button outlined on the left: it asks about something that can't be taken back.
   */
  buttons: 'one' | 'two' | 'swapped';
  cross?: 'onWish' | 'unlessUnwanted' | 'always';
  /** The checkbox under the content: the key of its text. */
  box?: 'NoLongerDisplay' | 'notShowAgain';
  /** A dialog may hide the checkbox (`boxHides`) or change its text (`boxText`). */
  boxHides?: boolean;
  boxText?: boolean;
  left?: boolean;
  /** The card stays white in the dark look. */
  white?: boolean;
}

const light: Record<number, Layout> = {
  1: { parts: ['title', 'content'], buttons: 'one', cross: 'onWish' },
  2: { parts: ['title', 'content'], buttons: 'two' },
  3: { parts: ['content'], buttons: 'one' },
  4: { parts: ['content'], buttons: 'two' },
  5: { parts: ['title', 'content'], buttons: 'two', cross: 'unlessUnwanted' },
  6: {
    parts: ['title', 'content', 'price'],
    buttons: 'two',
    box: 'NoLongerDisplay',
    boxHides: true,
    boxText: true,
  },
  7: { parts: ['title', 'content', 'bigPrice'], buttons: 'one', cross: 'always' },
  8: { parts: ['content', 'tip'], buttons: 'one' },
  9: { parts: ['title', 'balances'], buttons: 'two' },
  10: { parts: ['reply', 'field'], buttons: 'two' },
  11: { parts: ['title', 'content'], buttons: 'one', cross: 'always', box: 'notShowAgain' },
  12: { parts: ['title', 'content', 'meeting'], buttons: 'swapped', left: true, white: true },
  13: { parts: ['title', 'content'], buttons: 'two', box: 'NoLongerDisplay', boxText: true, left: true },
  14: { parts: ['title', 'content'], buttons: 'one', cross: 'unlessUnwanted' },
};

const dark: Record<number, Layout | undefined> = {
  ...light,
  5: { ...light[5], cross: 'always' },
  6: { ...light[6], boxHides: false, boxText: false },
  10: { parts: ['title', 'field'], buttons: 'two' },
  13: { parts: ['content'], buttons: 'swapped', white: true },
  14: undefined,
};

interface Button {
  answer: DialogResult['type'];
  text: string | undefined;
  outlined: boolean;
}

interface Plan {
  parts: Part[];
  buttons: Button[];
  cross: boolean;
  /** The checkbox: the dialog's own `text` for it, or else the usual text with this `key`. */
  box: { text?: string; key: 'NoLongerDisplay' | 'notShowAgain' } | null;
  left: boolean;
  dark: boolean;
}

export function planOf(dialog: Dialog): Plan | null {
  const inDark = dialog.look === 'dark';
  const layout = (inDark ? dark : light)[dialog.type || 1];
  if (!layout) return null;

  const primary: Button = { answer: 'confirm', text: dialog.btnString, outlined: false };
  const secondary: Button = { answer: 'cancel', text: dialog.cancelString, outlined: true };
  const buttons = {
    one: [primary],
    two: [secondary, primary],
    swapped: [
      { ...primary, outlined: true },
      { ...secondary, outlined: false },
    ],
  }[layout.buttons];

  const cross = { onWish: dialog.closeBtn === true, unlessUnwanted: !dialog.withoutCloseBtn, always: true };
  const hidden = layout.boxHides && dialog.showCheckBox === false;

  return {
    parts: layout.parts,
    buttons,
    cross: layout.cross ? cross[layout.cross] : false,
    box:
      layout.box && !hidden
        ? { key: layout.box, text: (layout.boxText && dialog.notShowAgainText) || undefined }
        : null,
    left: layout.left ?? false,
    dark: inDark && !layout.white,
  };
}
