import type { Backend } from './backend';
import { addNotice } from './people';
import type { Review, ReviewKind } from './records';
import { notFound } from './refusal';
import { type Texts, textFor } from './texts';

/** Changes that count only after the staff has approved them. */

interface Reviewed<Wanted> {
  /** The notice after a refusal. Refused applicants get none: a page of the app shows them the reason. */
  refused?: Texts | ((wanted: Wanted) => Texts);
  decide: (backend: Backend, review: Review & { wanted: Wanted }, approved: boolean, reason: string) => void;
}

const kinds = {} as Record<ReviewKind, Reviewed<never>>;

/** Defines what happens after a review of this kind. Returns functions that request and withdraw a review. */
export function defineReview<Wanted extends object>(kind: ReviewKind, rules: Reviewed<Wanted>) {
  kinds[kind] = rules;
  const waiting = ({ state }: Backend, subject: string) =>
    Object.values(state.reviews).find((one) => one.kind === kind && one.subject === subject) as
      | (Review & { wanted: Wanted })
      | undefined;
  return {
    waiting,
    /** Requests a review. A second request about the same subject replaces the first. */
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
  if (!review) throw notFound('Review');
  delete backend.state.reviews[id];
  const { refused, decide } = kinds[review.kind];
  decide(backend, review as never, approved, reason);
  if (approved || !refused) return;
  const plain = typeof refused === 'function' ? refused(review.wanted as never) : refused;
  const texts = reason ? { en: `${plain.en}: ${reason}`, zh: `${plain.zh}：${reason}` } : plain;
  addNotice(backend, review.user, textFor(backend.member(review.user), texts));
}

/** Approves what nobody has decided for `reviewAfter` seconds. `held` reviews keep waiting. */
export function approveOverdueReviews(backend: Backend): void {
  const { state, clock, settings } = backend;
  for (const { id, created_at, held } of Object.values(state.reviews))
    if (!held && clock.seconds() - created_at >= settings.reviewAfter) decideReview(backend, id, true);
}
