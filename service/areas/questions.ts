import type { worldQuestionApi } from '../../src/api/worldQuestionApi';
import { Flag } from '../../src/core/enums';
import { PackType } from '../../src/models/chat';
import type { Backend, Handler, HandlerFor } from '../backend';
import { worldNotice } from '../chat/world';
import { questions } from '../content/questions';
import { pay, refund } from '../money';
import { newPacket } from '../packets';
import { baseOf, personOf } from '../people';
import type { Questionnaire } from '../records';
import { notFound, Refusal } from '../refusal';

/** A member answers some questions. Others guess the answers, and the ten best share the member's money. */

const perQuestionnaire = 13;
const lifetime = 600;
/** The smallest prize of a questionnaire, in yuan. */
const least = 1000;
const winners = 10;

const textOf = (place: number, language: number) => {
  const [chinese, english, answers] = questions[place];
  return {
    name: language === 0 ? chinese : english,
    answer: answers.map((texts, index) => ({ id: place * 10 + index, name: texts[language === 0 ? 0 : 1] })),
  };
};

/** The next question for the questionnaire that a member is writing. Skipped questions come last. */
function draftOf({ state }: Backend, me: string, language: unknown) {
  const draft = state.drafts[me] ?? { answers: {}, skipped: [] };
  state.drafts[me] = draft;
  const change_num = Object.keys(draft.answers).length;
  const place = questions.findIndex(
    (_, index) => !(index in draft.answers) && !draft.skipped.includes(index),
  );
  const next = place < 0 ? draft.skipped[0] : place;
  const subject =
    change_num < perQuestionnaire ? { subject_id: next, ...textOf(next, Number(language)) } : undefined;
  return { subject, total_num: perQuestionnaire, change_num };
}

export const choose: HandlerFor<typeof worldQuestionApi.choiceQuestion> = ({ backend, me, query }) =>
  draftOf(backend, me.id, query.language);

export const answerOwn: HandlerFor<typeof worldQuestionApi.doChoiceQuestion> = ({ backend, me, body }) => {
  const draft = backend.state.drafts[me.id];
  const place = Number(body.subject_id);
  if (!draft || !questions[place]) throw notFound('Question');
  draft.skipped = draft.skipped.filter((one) => one !== place);
  if (body.answer_id === undefined) draft.skipped.push(place);
  else draft.answers[place] = Number(body.answer_id);
  return draftOf(backend, me.id, body.language);
};

export const discard: Handler = ({ backend, me }) => {
  delete backend.state.drafts[me.id];
};

export const publish: HandlerFor<typeof worldQuestionApi.postQuestion> = ({ backend, me, body }) => {
  const draft = backend.state.drafts[me.id];
  const money = Number(body.money);
  if (Object.keys(draft?.answers ?? {}).length < perQuestionnaire)
    throw new Refusal('Please choose the subject');
  if (!Number.isInteger(money) || money < least) throw new Refusal('Money Is Error');
  if (money > 1_000_000) throw new Refusal('excess');
  pay(me, money * backend.settings.diamondsPerYuan, 'credit is running low');
  const id = String(backend.store.newId());
  const expires_at = backend.clock.seconds() + lifetime;
  backend.state.questionnaires[id] = {
    id,
    user: me.id,
    money,
    answers: draft.answers,
    expires_at,
    guesses: {},
  };
  delete backend.state.drafts[me.id];
  worldNotice(backend, 15, { user: baseOf(backend, me), packet_money: money, questionnaire_id: id });
  return { diamond: me.info.diamond };
};

function questionnaire({ state }: Backend, id: unknown): Questionnaire {
  const found = state.questionnaires[String(id)];
  if (!found) throw notFound('Questionnaire');
  return found;
}

/** Returns a questionnaire's questions, but only its id if the member can't answer them (any more). */
export const join: HandlerFor<typeof worldQuestionApi.participateQuestion> = ({ backend, me, query }) => {
  const found = questionnaire(backend, query.questionnaire_id);
  const { id, user, money, answers, expires_at, guesses } = found;
  const surplus_time = expires_at - backend.clock.seconds();
  if (user === me.id || guesses[me.id] || surplus_time <= 0) return { questionnaire_id: id };
  const language = me.info.language === 'ch' ? 0 : 1;
  backend.state.guessing[me.id] = id;
  return {
    questionnaire_id: id,
    subject: Object.keys(answers).map((place) => ({
      choice_question_id: Number(place),
      ...textOf(Number(place), language),
    })),
    total_num: perQuestionnaire,
    user: { nickname: backend.member(user).info.nickname, money },
    surplus_time,
  };
};

const matchOf = ({ answers }: Questionnaire, guess: Record<string, number>): number => {
  const places = Object.keys(answers);
  return Math.round((100 * places.filter((place) => answers[place] === guess[place]).length) / places.length);
};

export const guess: HandlerFor<typeof worldQuestionApi.joinAnswerQuestion> = ({ backend, me, body }) => {
  const found = questionnaire(backend, backend.state.guessing[me.id]);
  if (backend.clock.seconds() >= found.expires_at) throw new Refusal('Out Of Date');
  const places = String(body.choice_question_id).split(',');
  const answers = String(body.answer_id).split(',').map(Number);
  // Only the first answers of a member count, because the response tells him how many of them are right.
  found.guesses[me.id] ??= Object.fromEntries(places.map((place, index) => [place, answers[index]]));
  const named = (id: string) => ({ id, nickname: backend.member(id).info.nickname });
  return { he: named(found.user), me: named(me.id), intimacy: matchOf(found, found.guesses[me.id]) };
};

/** Divides all of the money among the best guesses: the better a guess, the larger its share. */
function sharesOf({ money, guesses }: Questionnaire): number[] {
  const count = Math.min(winners, Object.keys(guesses).length);
  const parts = Array.from({ length: count }, (_, place) =>
    Math.floor((2 * money * (count - place)) / (count * (count + 1))),
  );
  if (count) parts[0] += money - parts.reduce((all, part) => all + part);
  return parts;
}

const ranked = (found: Questionnaire) =>
  Object.entries(found.guesses)
    .map(([user, answers]) => ({ user, intimacy: matchOf(found, answers) }))
    .sort((a, b) => b.intimacy - a.intimacy);

export const results: HandlerFor<typeof worldQuestionApi.getQuestionRecord> = ({ backend, query }) => {
  const found = questionnaire(backend, query.questionnaire_id);
  const shares = sharesOf(found);
  const rowOf = (user: string, intimacy: number, packet_money: number) => {
    const { nickname, avatar } = baseOf(backend, backend.member(user));
    return { user_id: user, nickname, avatar, intimacy, packet_money };
  };
  const unfinished = Object.entries(backend.state.guessing)
    .filter(([user, opened]) => opened === found.id && !found.guesses[user])
    .map(([user]) => user);
  return {
    user: { ...personOf(backend, found.user), money: found.money },
    list: ranked(found).map(({ user, intimacy }, index) =>
      rowOf(user, intimacy, found.over ? (shares[index] ?? 0) : 0),
    ),
    join_list: unfinished.map((user) => rowOf(user, 0, 0)),
    remain_time: Math.max(0, found.expires_at - backend.clock.seconds()),
  };
};

export const comparison: HandlerFor<typeof worldQuestionApi.getQuestionRecordDetail> = ({
  backend,
  me,
  query,
}) => {
  const found = questionnaire(backend, query.questionnaire_id);
  // Answers to a questionnaire are private: the author reads all of them, everybody else their own.
  if (me.id !== found.user && me.id !== query.user_id) throw new Refusal('U R Not Owner');
  const guesserId = query.user_id ?? '';
  const begun = backend.state.guessing[guesserId] === found.id ? {} : undefined;
  const theirs: Record<string, number> | undefined = found.guesses[guesserId] ?? begun;
  if (!theirs) throw notFound('Answers');
  const language = me.info.language === 'ch' ? 0 : 1;
  const guesser = baseOf(backend, backend.member(query.user_id));
  return {
    me: { nickname: guesser.nickname, avatar: guesser.avatar },
    he: { avatar: baseOf(backend, backend.member(found.user)).avatar },
    intimacy: matchOf(found, theirs),
    list: Object.keys(found.answers).map((place) => {
      const { name, answer } = textOf(Number(place), language);
      const nameOf = (id: number) => answer.find((one) => one.id === id)?.name ?? '';
      const is_match = found.answers[place] === theirs[place] ? Flag.yes : Flag.no;
      return { name, is_match, answer1: nameOf(found.answers[place]), answer2: nameOf(theirs[place]) };
    }),
  };
};

/** Ends a questionnaire. The best guessers each get a private message from the author, with their share. */
export function closeQuestionnaire(backend: Backend, found: Questionnaire): void {
  found.over = true;
  const user = baseOf(backend, backend.member(found.user));
  worldNotice(backend, 16, { user, packet_money: found.money, questionnaire_id: found.id });
  const shares = sharesOf(found);
  if (!shares.length)
    refund(
      backend,
      backend.member(found.user),
      found.money * backend.settings.diamondsPerYuan,
      'back_diamond',
    );
  ranked(found)
    .slice(0, shares.length)
    .forEach(({ user: guesser, intimacy }, index) => {
      const money = shares[index];
      const packet = newPacket(backend, found.user, {
        type: PackType.Match,
        total_money: money,
        total_num: 1,
        diamonds: money * backend.settings.diamondsPerYuan,
        to: guesser,
        questionnaire: found.id,
      });
      const content = {
        me_id: guesser,
        me_nickname: backend.member(guesser).info.nickname,
        he_id: found.user,
        he_nickname: user.nickname,
        friend_resoult: 0,
        packet_id: packet.id,
        money,
        placing: index + 1,
        questionnaire_id: found.id,
        intimacy,
      };
      backend.post.command(guesser, 'private_system_msg', found.user, { type: 10, content });
    });
}
