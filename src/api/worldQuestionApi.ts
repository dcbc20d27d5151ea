import type { Flag } from '../core/enums';
import type { UserBase } from '../models/user';
import { BaseApi } from './BaseApi';
import type { Id } from './types';

interface Choice {
  id: Id;
  name: string;
}

/**
 * The next question to choose for a new questionnaire. `subject` is missing when the questionnaire is
 * complete.
 */
export interface QuestionDraft {
  subject?: { subject_id: Id; name: string; answer: Choice[] };
  total_num: number;
  /** Despite its name, how many questions have been chosen so far. */
  change_num: number;
}

export interface Participant {
  user_id: string;
  avatar: string;
  nickname: string;
  /** How well the participant's answers match those of the author. */
  intimacy: number;
  packet_money: number;
}

interface QuestionRecord {
  /** The author of the questionnaire, and the sum in its red packet. */
  user: Pick<UserBase, 'id' | 'avatar' | 'nickname' | 'vip'> & { money: number };
  /** The participants who answered all questions, the best match first. */
  list: Participant[];
  /** The participants who did not answer all questions. */
  join_list: Participant[];
  /** Seconds until the questionnaire closes. */
  remain_time: number;
}

interface QuestionAnswers {
  me: Pick<UserBase, 'nickname' | 'avatar'>;
  he: Pick<UserBase, 'avatar'>;
  intimacy: number;
  /** `answer1` is the answer of the questionnaire's author. */
  list: { name: string; is_match: Flag; answer1: string; answer2: string }[];
}

export interface QuestionMatch {
  he: Pick<UserBase, 'id' | 'nickname'>;
  me: Pick<UserBase, 'id' | 'nickname'>;
  intimacy: number;
}

/** A questionnaire for a member who hasn't answered it yet. */
export interface QuestionToAnswer {
  questionnaire_id: Id;
  subject: { choice_question_id: Id; name: string; answer: Choice[] }[];
  total_num: number;
  user: { nickname: string; money: number };
  /** Seconds until the questionnaire closes. */
  surplus_time: number;
}

/** A questionnaire that the member has answered or written himself: he can only look at the results. */
interface NothingToAnswer extends Pick<QuestionToAnswer, 'questionnaire_id'> {
  subject?: undefined;
}

class WorldQuestionApi extends BaseApi {
  /** 0 Chinese, 1 English. */
  choiceQuestion = (language: 0 | 1) => this.get<QuestionDraft>('/question/choice', { language });

  /**
   * Chooses a question and the author's answer to it. Without `answer_id`, replaces the question by another.
   */
  doChoiceQuestion = (body: { subject_id: Id; language: 0 | 1; answer_id?: Id }) =>
    this.post<QuestionDraft>('/question/dochoice', 'idempotent', body);

  dumpChoiceQuestion = () => this.get('/question/dumpchoice');

  postQuestion = (money: number) =>
    this.post<{ diamond: number }>('/question/release', 'caller checks', { money });

  getQuestionRecord = (questionnaire_id: Id) =>
    this.get<QuestionRecord>('/question/record', { questionnaire_id });

  getQuestionRecordDetail = (questionnaire_id: Id, user_id: Id) =>
    this.get<QuestionAnswers>('/question/userhistory', { questionnaire_id, user_id });

  participateQuestion = (questionnaire_id: Id) =>
    this.get<QuestionToAnswer | NothingToAnswer>('/question/joinanswer', { questionnaire_id });

  /** The answer to each question has the same index in `answerIds` as the question in `questionIds`. */
  joinAnswerQuestion = (questionIds: Id[], answerIds: Id[]) =>
    this.post<QuestionMatch>('/question/joinanswer', 'idempotent', {
      choice_question_id: questionIds.join(),
      answer_id: answerIds.join(),
    });
}

export const worldQuestionApi = new WorldQuestionApi();
