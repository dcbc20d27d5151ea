import { createStores } from '../../core/registry';

/** A member's name for a sentence; empty when it can't be loaded, as the sentence matters more. */
export async function nicknameOf(id: string | number): Promise<string> {
  const user = await createStores()
    .userStore.getUser(id)
    .catch(() => undefined);
  return user?.nickname ?? '';
}
