import { type Dialog, type RichText, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

export type Sentence = TextKey | { text: RichText };

/** Some texts begin or end with a space, for use beside other words. */
const alone = (key: TextKey) => translate(key).trim();

/**
 * The usual dialog: a title, a sentence and a button, or two buttons with `no`. All are text keys; a composed
 * sentence is passed as `{ text }`.
 */
export const dialogOf = (title: TextKey, content: Sentence, yes: TextKey, no?: TextKey): Dialog => ({
  type: no ? 2 : 1,
  title: alone(title),
  content: typeof content === 'string' ? translate(content) : content.text,
  btnString: alone(yes),
  cancelString: no && alone(no),
});

/**
 * Asks the member to confirm something, and resolves with whether she does. The dialog closes with the page
 * that it belongs to, unless `more` says `{ ofPage: false }`.
 */
export async function confirm(
  title: TextKey,
  content: Sentence,
  yes: TextKey,
  no: TextKey = 'cancel',
  more?: Partial<Dialog>,
): Promise<boolean> {
  const { type } = await ui.ask({ ...dialogOf(title, content, yes, no), ofPage: true, ...more });
  return type === 'confirm';
}

/** Says that the member's grade is too low for something, and offers the page about grades. */
export async function tellGradeTooLow(title: TextKey, content: Sentence): Promise<void> {
  ui.hideKeyboard();
  if (await confirm(title, content, 'knewDetial')) ui.open('RankPrivilegeScreen');
}
