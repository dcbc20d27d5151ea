import { type Dialog, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

/** The card for what can't be taken back: its second button goes on. Without a sentence, it has a warning of its own. */
export async function asksTwice(
  title: TextKey,
  content: TextKey | null,
  no: TextKey,
  yes: TextKey,
  more?: Partial<Dialog>,
): Promise<boolean> {
  const { type } = await ui.ask({
    type: 12,
    title: translate(title),
    content: content && translate(content),
    btnString: translate(no),
    cancelString: translate(yes),
    ...more,
  });
  return type === 'cancel';
}
