import type { personalTaskApi } from '../../src/api/personalTaskApi';
import { FileType, Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import { peopleFor } from '../../src/models/personalTask';
import { Gender } from '../../src/models/user';
import type { Backend, Handler, HandlerFor } from '../backend';
import { worldNotice } from '../chat/world';
import { pay, wholeNumber } from '../money';
import { newPacket } from '../packets';
import { areFriends, baseOf, befriend, personOf } from '../people';
import type { PersonalSubmission, PersonalTask } from '../records';
import { notFound, Refusal } from '../refusal';
import { defineReview } from '../reviews';
import type { Member } from '../state';
import { addressOf } from './files';
import { page } from './page';

/** Tasks that men set and women do: each submission that the owner likes earns its sender a red packet. */

const perDay = 10;

function taskInfo(backend: Backend, task: PersonalTask, me: string) {
  const { id, owner, context, content_type, reward, shot, num, submissions } = task;
  return {
    id,
    context,
    content_type,
    reward,
    shot,
    num,
    complete_num: submissions.length,
    user_submit_flag: submissions.some(({ user }) => user === me) ? Flag.yes : Flag.no,
    user: personOf(backend, owner),
  };
}

/** All submissions of all tasks, the newest first. */
const submissions = ({ state }: Backend) =>
  Object.values(state.personalTasks)
    .flatMap((task) => task.submissions.map((submission) => ({ task, submission })))
    .sort((a, b) => b.submission.created_at - a.submission.created_at);

function progress(backend: Backend, me: string) {
  const since = backend.clock.seconds() - 86_400;
  const all = submissions(backend).filter(({ submission }) => submission.user === me);
  return {
    today_submit: all.filter(({ submission }) => submission.created_at > since).length,
    submit_limit: perDay,
    total_reward: all
      .filter(({ submission }) => submission.like_flag === 1)
      .reduce((sum, { submission }) => sum + submission.reward, 0),
  };
}

export const ofMember: HandlerFor<typeof personalTaskApi.getPersonalTask> = ({ backend, me, params }) => {
  const tasks = Object.values(backend.state.personalTasks).filter(({ owner }) => owner === params.id);
  const rewarded = tasks.flatMap(({ submissions }) => submissions.filter(({ like_flag }) => like_flag === 1));
  return {
    list: tasks.map((task) => taskInfo(backend, task, me.id)),
    progress: progress(backend, me.id),
    total_send: rewarded.reduce((sum, { reward }) => sum + reward, 0),
  };
};

export const list: HandlerFor<typeof personalTaskApi.getTaskCenterList> = ({ backend, me, query }) => ({
  list: page(Object.values(backend.state.personalTasks), query).list.map((task) =>
    taskInfo(backend, task, me.id),
  ),
  progress: progress(backend, me.id),
});

function taskFor(backend: Backend, me: Member, id: unknown): PersonalTask {
  const task = backend.state.personalTasks[String(id)];
  if (!task) throw notFound('Task');
  if (me.info.gender !== Gender.woman) throw new Refusal('Gender Limit');
  if (task.submissions.some(({ user }) => user === me.id)) throw new Refusal('Submit Already Exists');
  if (task.submissions.length >= task.num) throw new Refusal('Task Is Full');
  if (progress(backend, me.id).today_submit >= perDay) throw new Refusal('No Opportunity');
  return task;
}

export const check: Handler = ({ backend, me, body }) => {
  taskFor(backend, me, body.task_id);
};

const fileOf = (backend: Backend, id: string) => {
  const file = backend.state.files[id];
  if (!file) throw notFound('File');
  const poster = file.poster ? backend.state.files[file.poster] : undefined;
  const content_type: PersonalTask['content_type'] =
    file.type === FileType.Video ? FileType.Video : FileType.Image;
  return {
    content_type,
    file_url: addressOf(backend, file),
    thumbnail_url: poster && addressOf(backend, poster),
    width: file.width ?? 0,
    height: file.height ?? 0,
    duration: file.duration,
  };
};

const proofs = defineReview('proof', {
  refused: { en: 'Your icebreaker was not approved', zh: '您提交的任务未通过审核' },
  decide(backend, { subject, user }, approved) {
    const task = Object.values(backend.state.personalTasks).find(({ submissions }) =>
      submissions.some(({ id }) => id === subject),
    )!;
    const submission = task.submissions.find(({ id }) => id === subject)!;
    const { id, context, reward } = submission;
    submission.unseen = false;
    // A refused submission makes room for another one.
    if (!approved) task.submissions = task.submissions.filter((one) => one !== submission);
    else {
      const file = fileOf(backend, submission.file);
      const { content_type } = file;
      backend.post.command(task.owner, 'personal_task_submit', user, {
        personal_task: { ...taskInfo(backend, task, task.owner), context, reward, content_type },
        submit: { id, file },
      });
    }
  },
});

export const submit: Handler = ({ backend, me, body }) => {
  const task = taskFor(backend, me, body.task_id);
  fileOf(backend, body.file_id);
  const submission: PersonalSubmission = {
    id: String(backend.store.newId()),
    user: me.id,
    file: String(body.file_id),
    context: task.context,
    reward: task.reward,
    created_at: backend.clock.seconds(),
    unseen: true,
    like_flag: 0,
  };
  task.submissions.push(submission);
  proofs.ask(backend, me.id, submission.id, {});
};

/** Returns a submission to one of the member's own tasks. */
function ownSubmission({ state }: Backend, me: string, id: unknown): PersonalSubmission {
  const found = Object.values(state.personalTasks)
    .filter(({ owner }) => owner === me)
    .flatMap(({ submissions }) => submissions)
    .find((one) => one.id === String(id) && !one.unseen);
  if (!found) throw notFound('Submission');
  return found;
}

/** Pays a liked submission with a red packet. Its sender and the task's owner become friends. */
export const like: HandlerFor<typeof personalTaskApi.like> = ({ backend, me, body }) => {
  const submission = ownSubmission(backend, me.id, body.submit_id);
  if (submission.like_flag === 1) throw new Refusal('Already Liked');
  const { context, reward } = submission;
  pay(me, reward);
  submission.like_flag = 1;
  const { id, memo, total_money, total_num } = newPacket(backend, me.id, {
    type: PackType.PersonalTask,
    total_money: reward / backend.settings.diamondsPerYuan,
    total_num: 1,
    diamonds: reward,
    to: submission.user,
  });
  const packet = { id, memo, total_money, total_num };
  const sender = baseOf(backend, me);
  const approved = {
    sender,
    task_approve: { reward, task_context: context },
    packet,
    message_no: body.message_no || `packet_${id}`,
  };

  const known = areFriends(backend, me.id, submission.user);
  if (known) backend.post.command(submission.user, 'personal_task_submit_approved', me.id, approved);
  else {
    befriend(backend, me.id, submission.user);
    const payload = { ...approved, type: 3, friend: sender, friend_id: me.id };
    backend.post.command(submission.user, 'become_friend', me.id, payload);
    backend.post.notify(submission.user, 'become_friend', { friend_id: me.id });
  }
  if (Number(body.flag_world_system_socket) === 1)
    worldNotice(backend, 7, { sender, packet: { total_money } });
  return { friend_flag: known ? Flag.yes : Flag.no, packet };
};

export const reject: Handler = ({ backend, me, body }) => {
  const submission = ownSubmission(backend, me.id, body.submit_id);
  if (submission.like_flag === 1) throw new Refusal('Already Liked');
  submission.like_flag = -1;
};

const edits = defineReview<Partial<PersonalTask>>('task', {
  refused: { en: 'The change to your icebreaker was not approved', zh: '您的任务修改未通过审核' },
  decide(backend, { subject, wanted }, approved) {
    if (approved) publish(backend, backend.state.personalTasks[subject], wanted);
  },
});

function publish(backend: Backend, task: PersonalTask, changes: Partial<PersonalTask>): void {
  Object.assign(task, changes);
  const user = baseOf(backend, backend.member(task.owner));
  worldNotice(backend, 6, { user, personal_task: taskInfo(backend, task, task.owner) });
  for (const id of backend.post.connectedMembers())
    if (backend.member(id).info.gender === Gender.woman)
      backend.post.notify(id, 'new_person_task_available', {});
}

/** Changes a task. The staff has to approve the change if it contains a new text or kind of file. */
export const edit: HandlerFor<typeof personalTaskApi.modPersonalTask> = ({ backend, me, params, body }) => {
  const task = backend.state.personalTasks[params.id];
  if (task?.owner !== me.id) throw notFound('Task');
  const reward = wholeNumber(body.reward, 50, 10_000);
  if (reward > me.info.diamond) throw new Refusal('Diamond Not Enough');
  const context = String(body.context ?? '').slice(0, 100);
  const content_type = Number(body.content_type) === FileType.Image ? FileType.Image : FileType.Video;
  const shot = Number(body.shot) ? Flag.yes : Flag.no;
  const changes = { context, content_type, shot, reward, num: peopleFor(reward) } as const;
  edits.forget(backend, task.id); // approved later, an earlier change would undo this one
  if (context === task.context && content_type === task.content_type) publish(backend, task, changes);
  else edits.ask(backend, me.id, task.id, changes);
  return { check_flag: edits.waiting(backend, task.id) ? Flag.yes : Flag.no };
};

/** What women have sent to the reader's tasks, the newest first. */
export const history: HandlerFor<typeof personalTaskApi.getSubmitHistoryList> = ({ backend, me, query }) => {
  const received = submissions(backend).filter(
    ({ task, submission }) => task.owner === me.id && !submission.unseen,
  );
  const { list, total } = page(received, query);
  return {
    total,
    list: list.map(({ submission }) => ({
      id: submission.id,
      user: baseOf(backend, backend.member(submission.user)),
      created_at: submission.created_at,
      task: { context: submission.context, reward: submission.reward },
      file: fileOf(backend, submission.file),
      like_flag: submission.like_flag,
    })),
  };
};

/** The newest rewards that anybody has received for a personal task. */
export const rewards: HandlerFor<typeof personalTaskApi.getRewardList> = ({ backend, query }) => {
  const paid = submissions(backend).filter(({ submission }) => submission.like_flag === 1);
  const { list, total } = page(paid, query);
  return {
    total,
    list: list.map(({ submission }) => ({
      id: submission.id,
      user: baseOf(backend, backend.member(submission.user)),
      reward: submission.reward,
    })),
  };
};
