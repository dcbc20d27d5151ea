import { ApiFailure } from '../../../api/ApiFailure';
import { logError } from '../../../core/errorLog';

/**
 * Awaits a local change that follows a successful request. It logs a failure and never rejects: a member who
 * has paid and reads of a failure would pay again.
 */
export const bestEffort = async (change: Promise<unknown> | undefined): Promise<void> => {
  await change?.catch((error: unknown) => logError('after a chat action: ', error));
};

/**
 * Some refusals tell what has become of a message. `refusals` has a callback for each of them, by status and
 * phrase, which stores that. The returned promise rejects all the same.
 */
export async function handleRefusals<Answer>(
  call: Promise<Answer>,
  refusals: Record<string, () => Promise<unknown>>,
): Promise<Answer> {
  try {
    return await call;
  } catch (error) {
    if (error instanceof ApiFailure) await bestEffort(refusals[`${error.status} ${error.message}`]?.());
    throw error;
  }
}
