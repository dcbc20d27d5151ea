import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { dialogOf } from './dialogOf';

/** Asks whether a page may be left although something on it would be lost. */
export type Question = () => Promise<boolean>;

/** Returns a question that warns of losing something. Its highlighted button keeps the member on the page. */
export const confirmLeaving =
  (title: TextKey, content: TextKey): Question =>
  async () =>
    (await ui.ask({ ...dialogOf(title, content, 'cancel', 'leave'), ofPage: true })).type === 'cancel';

/** Asks before the member leaves a page whose entries haven't been sent yet. */
export const confirmDiscard = confirmLeaving('unfinished', 'unfinishedContent');

const questions = new Set<Question>();

/** Asks `question` before the page is left, until the returned function is called. */
export function askBeforeLeaving(question: Question): () => void {
  questions.add(question);
  return () => void questions.delete(question);
}

/** Whether all open pages may be left. For code that closes any page, such as a tapped push. */
export async function mayLeave(): Promise<boolean> {
  for (const question of [...questions]) if (!(await question())) return false;
  return true;
}
