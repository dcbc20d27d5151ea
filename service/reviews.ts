import type { Backend } from './backend';
import { addNotice } from './people';
import type { Review, ReviewKind } from './records';
import { missing } from './refusal';
import { type Texts, textFor } from './texts';

/** What counts only after the house's staff has looked at it. */

interface Reviewed<Wanted> {
  /** How the member's list of notices tells a refusal; an applicant reads the reason on a page of its own. */
  refused?: Texts;
  decide: (backend: Backend, review: Review & { wanted: Wanted }, approved: boolean, reason: string) => void;
}

const kinds = {} as Record<ReviewKind, Reviewed<never>>;

/** Each feature says what follows from a decision, and then asks for one. */
export function reviewed<Wanted extends object>(kind: ReviewKind, rules: Reviewed<Wanted>) {
  kinds[kind] = rules;
  const waiting = ({ state }: Backend, subject: string) =>
    Object.values(state.reviews).find((one) => one.kind === kind && one.subject === subject) as
      | (Review & { wanted: Wanted })
      | undefined;
  return {
    waiting,
    /** Asked again about the same subject, the staff looks at the newest. */
    ask(backend: Backend, user: string, subject: string, wanted: Wanted): void {
      const id = waiting(backend, subject)?.id ?? String(backend.store.newId());
      const review = { id, kind, user, subject, wanted, created_at: backend.clock.seconds() };
      backend.state.reviews[id] = review;
      if (backend.settings.reviewAfter === 0) decideReview(backend, id, true);
    },
    forget(backend: Backend, subject: string): void {
      const known = waiting(backend, subject);
      if (known) delete backend.state.reviews[known.id];
    },
  };
}

export function decideReview(backend: Backend, id: string, approved: boolean, reason = ''): void {
  const review = backend.state.reviews[id];
  if (!review) throw missing('Review');
  delete backend.state.reviews[id];
  const { refused, decide } = kinds[review.kind];
  decide(backend, review as never, approved, reason);
  if (approved || !refused) return;
  const { en, zh } = refused;
  const texts = reason ? { en: `${en}: ${reason}`, zh: `${zh}：${reason}` } : refused;
  addNotice(backend, review.user, textFor(backend.member(review.user), texts));
}

/** So that nobody is stuck, time approves what nobody has decided; not what a seeded member shows. */
export function approveInTime(backend: Backend): void {
  const { state, clock, settings } = backend;
  for (const { id, created_at, held } of Object.values(state.reviews))
    if (!held && clock.seconds() - created_at >= settings.reviewAfter) decideReview(backend, id, true);
}
