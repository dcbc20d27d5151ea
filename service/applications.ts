import { Flag } from '../src/core/enums';
import type { Backend } from './backend';
import { Refusal } from './refusal';
import { defineReview } from './reviews';
import type { Member } from './state';

/** People become members after the staff has reviewed their photos and video, or by a membership card. */

function decideApplication(backend: Backend, { id, info }: Member, approved: boolean, reason: string): void {
  info.flag_check = approved ? 2 : -1;
  info.rejected_reason = approved ? undefined : reason || 'Your pictures are not clear enough.';
  // A refused member has to send photos (step 2) and a video (step 3) again.
  info.register_steps = approved ? [] : [{ step: 2 }, { step: 3 }];
  backend.post.notify(id, 'verified_user', { user_id: Number(id), result: approved ? 1 : -1, reason });
}

const review = defineReview('application', {
  decide: (backend, { user }, approved, reason) =>
    decideApplication(backend, backend.member(user), approved, reason),
});

/** Approves or refuses an application to join Corvida at once, whether or not it waits for the staff. */
export function decideNow(backend: Backend, member: Member, approved: boolean, reason = ''): void {
  review.forget(backend, member.id);
  decideApplication(backend, member, approved, reason);
}

/** Approves an applicant without a review if he has a WeChat id and a card other than the `quick` one. */
function approvedByCard(backend: Backend, { id, info, register }: Member): boolean {
  if (!register.flag_mask || !register.wechat || info.flag_check === 2) return false;
  info.register_steps = [];
  info.flag_check = 2;
  review.forget(backend, id);
  return true;
}

/** Gives somebody a membership card. This ends the trial of a guest, and can approve an application. */
export function grantCard(backend: Backend, member: Member, kind: 'quick' | 'mask'): void {
  const { id, info, register } = member;
  register[`flag_${kind}`] = Flag.yes;
  if (info.flag_tourist_new) {
    info.flag_tourist_new = Flag.no;
    backend.post.notify(id, 'user_tourist', { user_id: Number(id), flag_tourist: Flag.no });
  }
  if (approvedByCard(backend, member))
    backend.post.notify(id, 'verified_user', { user_id: Number(id), result: 1, reason: '' });
}

/** Marks a step of the application as done. After the last one, the staff has to decide. */
export function finishStep(backend: Backend, member: Member, step: number): void {
  const { id, info } = member;
  if (info.flag_check > 0) return;
  info.register_steps = info.register_steps.filter((open) => open.step !== step);
  if (approvedByCard(backend, member) || info.register_steps.length) return;
  info.flag_check = 1;
  review.ask(backend, id, id, {});
}

/** Throws while the staff reviews the application: its photos and video can't change then. */
export function checkNotUnderReview({ info }: Member): void {
  if (info.flag_check === 1) throw new Refusal('Under Check');
}
