import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';

/** A member's name for a sentence, which is told in other words when the name can't be loaded. */
export async function nicknameOf(id: string | number): Promise<string> {
  const user = await createStores()
    .userStore.getUser(id)
    .catch(() => undefined);
  return user?.nickname || translate('thisMember');
}
