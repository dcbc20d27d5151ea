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
 * Awaits a request about a message. When the service refuses, the callback for the refusal's status and
 * phrase updates the message before the returned promise rejects.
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
