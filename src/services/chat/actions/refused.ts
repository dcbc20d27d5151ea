import { ApiFailure } from '../../../api/ApiFailure';
import { logError } from '../../../core/errorLog';

/**
 * What follows on this phone when the service has done its part. It must not fail the action: who paid and reads of
 * a failure pays again.
 */
export const afterwards = async (change: Promise<unknown> | undefined): Promise<void> => {
  await change?.catch((error: unknown) => logError('after a chat action: ', error));
};

/**
 * Some refusals, named by status and phrase, tell what has become of a message. That is kept; the caller hears of
 * the refusal all the same.
 */
export async function orRefused<Answer>(
  call: Promise<Answer>,
  refusals: Record<string, () => Promise<unknown>>,
): Promise<Answer> {
  try {
    return await call;
  } catch (error) {
    if (error instanceof ApiFailure) await afterwards(refusals[`${error.status} ${error.message}`]?.());
    throw error;
  }
}
