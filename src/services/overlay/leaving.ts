import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { dialogOf } from './dialogOf';

/** True when the member lets go of what a page would take along. */
export type Question = () => Promise<boolean>;

/** The button that stands out is the one that loses nothing. */
export const loses =
  (title: TextKey, content: TextKey): Question =>
  async () =>
    (await ui.ask({ ...dialogOf(title, content, 'cancel', 'leave'), ofPage: true })).type === 'cancel';

/** What was written or chosen on a page, and not sent yet. */
export const losesEntries = loses('unfinished', 'unfinishedContent');

const questions = new Set<Question>();

/** For as long as a page holds something that isn't saved. Answers how that ends. */
export function askBeforeLeaving(question: Question): () => void {
  questions.add(question);
  return () => void questions.delete(question);
}

/** Asked by whatever takes pages away without knowing them. */
export async function mayLeave(): Promise<boolean> {
  for (const question of [...questions]) if (!(await question())) return false;
  return true;
}
