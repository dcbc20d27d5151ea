import type { clubApi } from '../../src/api/clubApi';
import type { clubTaskApi } from '../../src/api/clubTaskApi';
import type { userApi } from '../../src/api/userApi';
import { FileType, Flag } from '../../src/core/enums';
import type { Backend, Handler, HandlerFor } from '../backend';
import { clubLine, clubNotice, clubOf, isManager, isMember, leave, managedClub, tellClub } from '../clubs';
import { earn, pay } from '../money';
import { baseOf } from '../people';
import type { Club, ClubSubmission } from '../records';
import { notFound, Refusal } from '../refusal';
import { defineReview } from '../reviews';
import type { Member } from '../state';
import { dateOf, dayLength, dayOf, momentOf } from '../zone';
import { prices } from './app';
import { page } from './page';

/** Every club has a small task a day, which its members answer with a picture or a video. */

const ideas: [FileType.Image | FileType.Video, string][] = [
  [FileType.Image, 'Show what is on your desk right now.'],
  [FileType.Image, '拍一张你此刻窗外的风景'],
  [FileType.Video, 'Ten seconds of your favourite sound.'],
  [FileType.Image, 'The oldest thing that you own.'],
  [FileType.Image, '今天的第一杯饮料'],
  [FileType.Video, '对镜头说一句今天想说的话'],
  [FileType.Image, 'Your shoes, and where they stand.'],
];

const keyOf = (club: Club, day: string) => `${club.id} ${day}`;

export function taskOn(backend: Backend, club: Club, at: number) {
  const day = dayOf(at);
  const own = backend.state.clubTasks[keyOf(club, day)];
  const [content_type, content] = ideas[Number(day.slice(8)) % ideas.length];
  return { id: keyOf(club, day), ...(own ?? { content_type, content }) };
}

/** The text of a task, or "" if its club has ended since. */
function titleOf(backend: Backend, task: string): string {
  const [club, day] = task.split(' ');
  return backend.state.clubs[club]
    ? taskOn(backend, backend.state.clubs[club], Date.parse(`${day}T12:00+08:00`)).content
    : '';
}

const memberClub = (backend: Backend, me: string, id: unknown): Club => {
  const club = clubOf(backend, id);
  if (!isMember(club, me)) throw new Refusal('U R Not Club Member');
  return club;
};

/** Whether a member has answered a task, or has sent the club a packet instead. */
const hasAnswered = ({ state }: Backend, member: string, id: string): boolean =>
  Object.values(state.clubSubmissions).some(
    ({ user, task, rejected }) => user === member && task === id && !rejected,
  ) || Object.values(state.packets).some(({ sender, task }) => sender === member && task === id);

/** How many seconds a new member may miss tasks. */
const grace = 3 * 86_400;

/**
 * Removes the members who have missed the club's task of a day. The club's managers can exempt some; new
 * members are only warned. Those for whom nobody has signed in never miss one: clubs would be empty soon.
 */
export function removeIdleMembers(backend: Backend, club: Club, day: string): void {
  const now = backend.clock.seconds();
  for (const [id, { joined, task_ignore_flag }] of Object.entries(club.members)) {
    const member = backend.member(id);
    if (id === club.owner || task_ignore_flag || !member.token) continue;
    if (hasAnswered(backend, id, keyOf(club, day))) continue;
    const protection_time = joined + grace;
    if (now < protection_time) {
      backend.post.notify(id, 'new_protection', { user_id: id, club: { id: club.id }, protection_time });
      continue;
    }
    leave(club, id);
    backend.post.notify(id, 'removed_out_from_club', { club_id: club.id });
    const { nickname } = member.info;
    const texts = {
      en: `${nickname} missed the icebreaker and left the club`,
      zh: `${nickname}未完成任务，已退出俱乐部`,
    };
    clubLine(backend, club, 8, texts);
  }
}

export const today: HandlerFor<typeof clubTaskApi.getClubTask> = ({ backend, me, query }) => {
  const club = memberClub(backend, me.id, query.club_id);
  const now = backend.clock.now();
  const task = taskOn(backend, club, now);
  const answered = hasAnswered(backend, me.id, task.id);
  const informs = club.owner === me.id || club.members[me.id].task_ignore_flag;
  const [year, month, day] = dateOf(now);
  const end_at = (momentOf(year, month, day) + dayLength) / 1000;
  return { complation_status: answered ? 1 : informs ? 2 : 0, task: { ...task, end_at } };
};

export const tomorrow: HandlerFor<typeof clubTaskApi.getTomorrowClubTask> = ({ backend, me, query }) => {
  const club = memberClub(backend, me.id, query.club_id);
  const { content_type, content } = taskOn(backend, club, backend.clock.now() + dayLength);
  return { content_type, content };
};

const tomorrowOf = ({ clock }: Backend) => dayOf(clock.now() + dayLength);

/** A task that a club has written itself is its daily task on the day after the staff has approved it. */
const ownTasks = defineReview<Backend['state']['clubTasks'][string]>('club task', {
  refused: { en: 'The icebreaker of your club was not approved', zh: '您的俱乐部任务未通过审核' },
  decide(backend, { subject, wanted }, approved) {
    const club = backend.state.clubs[subject];
    if (approved && club) backend.state.clubTasks[keyOf(club, tomorrowOf(backend))] = wanted;
  },
});

export const write: Handler = ({ backend, me, query, body }) => {
  const club = managedClub(backend, me, query.club_id);
  if (ownTasks.waiting(backend, club.id) || backend.state.clubTasks[keyOf(club, tomorrowOf(backend))])
    throw new Refusal('Under Check');
  const wanted = { content_type: Number(body.content_type), content: String(body.content) };
  ownTasks.ask(backend, me.id, club.id, wanted);
};

export const excuse: Handler = ({ backend, me, body }) => {
  const club = managedClub(backend, me, body.club_id);
  const member = club.members[body.user_id];
  if (!member) throw notFound('Member');
  member.task_ignore_flag = Number(body.task_ignore_flag) ? Flag.yes : Flag.no;
};

/** Sends a submission to all members of the club. The sender's phone has it already, and ignores it. */
export const submit: HandlerFor<typeof clubTaskApi.notifyClubTaskUpload> = ({ backend, me, body }) => {
  const { content: message, url, thumbnail, task_id, message_no } = body;
  const club = memberClub(backend, me.id, message?.target);
  const { clubSubmissions } = backend.state;
  const known = Object.values(clubSubmissions).find(
    ({ user, message }) => user === me.id && message === message_no,
  );
  if (known) return { file_id: known.id, submit_id: known.id };
  if (club.flag_freeze) throw new Refusal('Club Banned');
  if (task_id !== taskOn(backend, club, backend.clock.now()).id) throw new Refusal('Task Is Over');
  const id = String(backend.store.newId());
  const content_type = thumbnail ? FileType.Video : FileType.Image;
  clubSubmissions[id] = {
    id,
    club: club.id,
    user: me.id,
    message: String(message_no),
    task: String(task_id),
    kind: 'task',
    file: { url, thumbnail, content_type },
    likes: {},
    created_at: backend.clock.seconds(),
  };
  const clientContent = { ...message, sender: me.id };
  clubNotice(backend, club, 23, { clientContent, file_id: id, submit_id: id });
  return { file_id: id, submit_id: id };
};

const submissionOf = ({ state }: Backend, id: unknown): ClubSubmission => {
  const submission = state.clubSubmissions[String(id)];
  if (!submission) throw notFound('Submission');
  return submission;
};

const kinds = {
  task: { notice: 19, price: prices.club_task_praise_diamond },
  game: { notice: 26, price: prices.club_ad_game_praise_diamond },
};

/** Pays the author of a submission for a like. Members can like a submission many times. */
function payLike(backend: Backend, me: Member, { kind, user, likes }: ClubSubmission): void {
  const { price } = kinds[kind];
  pay(me, price);
  earn(backend.member(user), price);
  likes[me.id] = (likes[me.id] ?? 0) + 1;
}

const sumOf = (likes: ClubSubmission['likes']): number =>
  Object.values(likes).reduce((sum, num) => sum + num, 0);

/** Likes a submission to a club's task or to truth or dare, in the club's chat. */
export const like: HandlerFor<typeof clubTaskApi.praiseClubTask> = ({ backend, me, body }) => {
  const submission = submissionOf(backend, body.submit_id);
  const club = memberClub(backend, me.id, submission.club);
  const { notice, price } = kinds[submission.kind];
  payLike(backend, me, submission);
  clubNotice(backend, club, notice, {
    message_id: body.message_id,
    club_task_praise_diamond: price,
    user: baseOf(backend, me),
    defriend_user_id: submission.user,
    type: submission.kind === 'game' ? 2 : 1,
  });
  return { remain_diamond: me.info.diamond };
};

/** Rejects a submission to a club's task, on the same day and only until the club's owner has liked it. */
export const refuse: Handler = ({ backend, me, params }) => {
  const submission = submissionOf(backend, params.id);
  const club = clubOf(backend, submission.club);
  if (!isManager(club, me.id)) throw new Refusal('U R Not Club Owner');
  if (submission.likes[club.owner]) throw new Refusal('owner already like', 409);
  if (!submission.task.endsWith(dayOf(backend.clock.now()))) throw new Refusal('Task Is Over');
  if (submission.rejected) return; // a repeated rejection isn't announced again
  submission.rejected = true;
  clubNotice(backend, club, 28, { user: baseOf(backend, backend.member(submission.user)) });
  const result = { result: -1, message_no: submission.message, operator_id: me.id };
  tellClub(backend, club, 'club_task_submit_result', result, me.id);
};

export const priceOfSkipping = ({ members }: Club): number => 5 * Object.keys(members).length;

/** The sum of the packet that a member may send the club in place of a picture for its task. */
export const price: HandlerFor<typeof clubApi.getClubTaskMoney> = ({ backend, me, query }) => ({
  money: priceOfSkipping(memberClub(backend, me.id, query.club_id)),
});

export const finished: HandlerFor<typeof userApi.getFinishedMissonList> = ({ backend, me, query }) => {
  const own = Object.values(backend.state.clubSubmissions).filter(
    ({ user, kind, rejected }) => user === (query.user_id || me.id) && kind === 'task' && !rejected,
  );
  const { list, total } = page(own.toReversed(), query);
  return {
    total,
    list: list.map(({ id, file, task, likes, created_at }) => ({
      id,
      content_type: file.content_type as FileType.Image | FileType.Video,
      file_url: file.url,
      thumbnail: file.thumbnail ?? file.url,
      title: titleOf(backend, task),
      created_time: created_at,
      thumbs_status: likes[me.id] ? Flag.yes : Flag.no,
      thumbsnum: sumOf(likes),
    })),
  };
};

export const likeFinished: HandlerFor<typeof userApi.likeMission> = ({ backend, me, body }) => {
  const submission = submissionOf(backend, body.submit_id);
  payLike(backend, me, submission);
  return { remaining_diamonds: me.info.diamond, thumbsnum: sumOf(submission.likes) };
};
