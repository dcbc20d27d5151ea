import { type Dialog, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { ActionSheetUtil } from './ActionSheetUtil';

/** What no key says alone is put together before. */
type Said = TextKey | { text: string };
type More = Omit<Dialog, 'title' | 'content' | 'btnString' | 'cancelString'>;

async function ask(title: TextKey, content: Said, button: TextKey, more: Dialog): Promise<boolean> {
  const { type } = await ui.ask({
    title: translate(title).trim(),
    content: typeof content === 'string' ? translate(content) : content.text,
    btnString: translate(button),
    ...more,
  });
  return type === 'confirm';
}

/** The usual question: what it is about, a sentence, and two buttons. True when the member agrees. */
export const agrees = (
  title: TextKey,
  content: Said,
  yes: TextKey,
  { no = 'cancel', ...more }: More & { no?: TextKey } = {},
): Promise<boolean> => ask(title, content, yes, { type: 2, cancelString: translate(no), ...more });

/** Something to be read, with one button. True when that was touched. */
export const inform = (title: TextKey, content: Said, button: TextKey, more: More = {}): Promise<boolean> =>
  ask(title, content, button, { type: 1, ...more });

/** The member's grade is too low for something: what the grades bring is one touch away. */
export async function tellGradeTooLow(title: TextKey, content: Said, more?: More): Promise<void> {
  if (await agrees(title, content, 'knewDetial', more)) ui.open('RankPrivilegeScreen');
}

/** Things to do, a row for each. */
export const offer = (...choices: [text: TextKey, run: () => unknown][]): void =>
  ActionSheetUtil.showActionSheet({
    options: choices.map(([text]) => translate(text)),
    buttonIndex: (index) => choices[index]?.[1](),
  });
