import { logError } from '../../core/errorLog';
import { noResponse } from '../http/types';
import { codeUpdate } from '.';

/**
 * Loads a part of the app, which a browser fetches only when it is needed. Rejects when that fails. If a
 * newer version has replaced that part on the server, the app restarts with the newer one.
 */
export async function loadCode<Code>(load: () => Promise<Code>): Promise<Code> {
  try {
    return await load();
  } catch (failure) {
    logError('A part of the app did not load: ', failure);
    await codeUpdate.restartIfReplaced();
    throw new Error(noResponse);
  }
}
