import { animalsGameApi } from '../../api/animalsGameApi';
import { rechargeApi } from '../../api/rechargeApi';
import { worldQuestionApi } from '../../api/worldQuestionApi';
import { format } from '../../i18n/format';
import { inChinese, translate } from '../../i18n/translate';
import { PackType } from '../../models/chat/enums';
import { betPrice, drawHour } from '../../models/games/animals';
import { type Payment, PaymentState } from '../../models/payment';
import { nextServiceHour, serviceDay } from '../../utils/time/serviceTime';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { type Proof, payable } from './payable';
import { findRow, isSince, proofByCount } from './proof';
import { memberDecidesByBalance } from './searchRecords';

const betsPlaced = async () => (await animalsGameApi.getGameRecords({ pos: 0, limit: 1 })).total;

/** Whether bets reached the service before their draw, which is over: the answer can't change any more. */
async function proofAfterDraw(notes: string[], payment: Payment, drawnAt: number): Promise<Proof> {
  const day = serviceDay(drawnAt);
  const draw = await findRow(animalsGameApi.getGuessHistory, ({ add_time }) => add_time === day);
  if (!draw) return memberDecidesByBalance(payment);
  return draw.hare_fees / betPrice - Number(payment.countBefore) >= notes.length ? 'yes' : 'never';
}

/** Guesses for the next draw, one or many at once. */
export const bets = payable<string[], object>({
  kind: 'bets',
  subject: () => 'next draw',
  name: ({ length: num }) => format(translate('theBets'), { num }),
  addsUp: true,
  count: betsPlaced,
  send: (notes) =>
    notes.length === 1
      ? animalsGameApi.bet({ note_detail: notes[0] })
      : animalsGameApi.oneKeybet({ note_detail_arr: notes }),
  requiredFields: [],
  async find(notes, payment) {
    const placed = await betsPlaced();
    const drawnAt = nextServiceHour(payment.time, drawHour);
    // The time is checked after the request, as the draw may have taken place during it.
    if (TimeUtils.now() >= drawnAt) return proofAfterDraw(notes, payment, drawnAt);
    return proofByCount(payment, placed, notes.length, 'betsShown');
  },
});

/** Publishing a questionnaire, for which its author pays a red packet of `money` yuan. */
export const questionnaire = payable<{ money: number }, { diamond: number }>({
  kind: 'questionnaire',
  subject: ({ money }) => String(money),
  name: () => translate('theQuestionnaire'),
  send: ({ money }) => worldQuestionApi.postQuestion(money),
  requiredFields: ['diamond'],
  /**
   * Some red packets are listed only when their questionnaire is over. Until then, an empty draft proves the
   * payment, since publishing empties it: the service then offers questions for a new one. Once a search has
   * ended with `NotFound`, an empty draft proves nothing: the member may have emptied it herself.
   */
  async find(_, payment) {
    const { list } = await rechargeApi.getPackList(0, 20, 'send');
    const isSent = list.some((row) => row.type === PackType.Match && isSince(payment, row.send_time));
    if (isSent || payment.state === PaymentState.NotFound) return isSent ? 'yes' : 'no';
    return (await worldQuestionApi.choiceQuestion(inChinese() ? 0 : 1)).subject ? 'yes' : 'no';
  },
});
