import { type Dialog, type RichText, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

export type Sentence = TextKey | { text: RichText };

/** Some texts bring a blank for the words beside them. */
const alone = (key: TextKey) => translate(key).trim();

/**
 * The usual dialog: what it is about, a sentence and a button, or two when there is a way out. All are keys of texts;
 * a sentence that was put together comes as `{ text }`.
 */
export const dialogOf = (title: TextKey, content: Sentence, yes: TextKey, no?: TextKey): Dialog => ({
  type: no ? 2 : 1,
  title: alone(title),
  content: typeof content === 'string' ? translate(content) : content.text,
  btnString: alone(yes),
  cancelString: no && alone(no),
});

/**
 * Asks before something is done; true when the member wants it. The question leaves with the page that it is about,
 * unless `more` says `{ ofPage: false }`.
 */
export async function isSure(
  title: TextKey,
  content: Sentence,
  yes: TextKey,
  no: TextKey = 'cancel',
  more?: Partial<Dialog>,
): Promise<boolean> {
  const { type } = await ui.ask({ ...dialogOf(title, content, yes, no), ofPage: true, ...more });
  return type === 'confirm';
}

/** Says that the member's grade is too low for something, and leads to what grades bring. */
export async function tellGrade(title: TextKey, content: Sentence): Promise<void> {
  ui.hideKeyboard();
  if (await isSure(title, content, 'knewDetial')) ui.open('RankPrivilegeScreen');
}
