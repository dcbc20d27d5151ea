import { animalsGameApi } from '../../api/animalsGameApi';
import { rechargeApi } from '../../api/rechargeApi';
import { worldQuestionApi } from '../../api/worldQuestionApi';
import { inChinese, translate } from '../../i18n/translate';
import { PackType } from '../../models/chat/enums';
import { PaymentState } from '../../models/payment';
import { payable } from './payable';
import { isSince, proofByCount } from './proof';

const betsPlaced = async () => (await animalsGameApi.getGameRecords({ pos: 0, limit: 1 })).total;

/** Guesses for the next draw, one or many at once. All of them stand in one list. */
export const bets = payable<string[], object>({
  kind: 'bets',
  subject: () => 'next draw',
  name: () => translate('theBet'),
  addsUp: true,
  count: betsPlaced,
  send: (notes) =>
    notes.length === 1
      ? animalsGameApi.bet({ note_detail: notes[0] })
      : animalsGameApi.oneKeybet({ note_detail_arr: notes }),
  requiredFields: [],
  find: async (notes, payment) => proofByCount(payment, await betsPlaced(), notes.length, 'betsShown'),
});

/** The packet with which a questionnaire is published, in yuan. */
export const questionnaire = payable<{ money: number }, { diamond: number }>({
  kind: 'questionnaire',
  subject: ({ money }) => String(money),
  name: () => translate('theQuestionnaire'),
  send: ({ money }) => worldQuestionApi.postQuestion(money),
  requiredFields: ['diamond'],
  /**
   * The packet of a questionnaire is in the list at once, or when the questionnaire is over; the questions
   * that were chosen for it are gone. But once the member has heard that it wasn't sent, he may have thrown
   * the questions away.
   */
  async find(_, payment) {
    const { list } = await rechargeApi.getPackList(0, 20, 'send');
    const isSent = list.some((row) => row.type === PackType.Match && isSince(payment, row.send_time));
    if (isSent || payment.state === PaymentState.NotFound) return isSent ? 'yes' : 'no';
    return (await worldQuestionApi.choiceQuestion(inChinese() ? 0 : 1)).subject ? 'yes' : 'no';
  },
});
