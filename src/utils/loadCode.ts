import { logError } from '../core/errorLog';
import { codeUpdate } from '../platform/codeUpdate';
import { noAnswer } from '../platform/http/types';

/**
 * A browser fetches a part of the app when it is needed. It comes, or this fails; and if a newer version has taken its
 * place on the server, the app starts anew with that one.
 */
export async function loadCode<Code>(load: () => Promise<Code>): Promise<Code> {
  try {
    return await load();
  } catch (failure) {
    logError('A part of the app did not load: ', failure);
    await codeUpdate.restartIfReplaced();
    throw new Error(noAnswer);
  }
}
