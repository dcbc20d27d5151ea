import { createStores } from '../../core/registry';

export const nicknameOf = async (id: string | number): Promise<string> =>
  (await createStores().userStore.getUser(id))?.nickname ?? '';
