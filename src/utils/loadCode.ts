import { logError } from '../core/errorLog';
import { codeUpdate } from '../platform/codeUpdate';
import { noAnswer } from '../platform/http/types';
import { within } from './within';

/** Milliseconds after which whoever waits for a part of the app hears that the line is to blame. */
const patience = 30_000;

/**
 * A browser fetches a part of the app when it is needed. It comes, or this fails; and if a newer version has taken its
 * place on the server, the app starts anew with that one.
 */
export async function loadCode<Code extends object>(load: () => Promise<Code>): Promise<Code> {
  const code = await within(patience, load()).catch((failure) => {
    logError('A part of the app did not load: ', failure);
  });
  if (code) return code;
  await codeUpdate.restartIfReplaced();
  throw new Error(noAnswer);
}
