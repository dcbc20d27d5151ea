import { type Dialog, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

/**
 * Asks for confirmation of something irreversible, with the confirming button second. `content: null` shows
 * the dialog's own warning. Resolves to whether the member confirmed.
 */
export async function confirmIrreversible(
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
