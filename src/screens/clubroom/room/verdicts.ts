import type { Dialog } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import type { Chat, ChatOf } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';
import { isMedia } from '../../../models/chat/kinds';
import type { RemindSwitch } from '../../../models/remindSwitches';
import type { Submission } from '../../../services/chat/actions/tasks';
import { chatService } from '../../../services/chat/chatService';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { underLoading } from '../../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';
import { answerLike } from '../../../services/spending/likes';
import { isAgreed, type PaymentQuestion, priceBy, spend, switchedBy } from '../../../services/spending/spend';
import { withPrice } from '../../../services/wallet/amounts';
import { oneAtATime } from '../../../utils/oneAtATime';
import { confirmInChat, showDialogInChat } from '../../chat/askInChat';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';

type Film = ChatOf<ChatContentType.Video>;

const isAnswer = (chat: Chat): chat is Submission =>
  isMedia(chat) && chat.content.clubTaskSubmit !== undefined;
const isGameAnswer = (chat: Chat): chat is Film =>
  chat.contentType === ChatContentType.Video && chat.content.clubAdventureGameSubmit !== undefined;

interface Like {
  price: 'club_task_praise_diamond' | 'club_ad_game_praise_diamond';
  asks: RemindSwitch;
  title: TextKey;
  /** The texts before and after the price, in the question whether to like an answer. */
  content: [TextKey, TextKey];
  button: TextKey;
}

const taskLike: Like = {
  price: 'club_task_praise_diamond',
  asks: 'club_task_praise_confirm',
  title: 'confirmPraiseTaskTitle',
  content: ['likeWillCostDiamondsNew1', 'likeWillCostDiamondsNew2'],
  button: 'praiseTaskBtn',
};
const gameLike: Like = {
  price: 'club_ad_game_praise_diamond',
  asks: 'club_adv_task_praise_confirm',
  title: 'praiseAdvTitle',
  content: ['praiseAdvContent1', 'praiseAdvContent2'],
  button: 'praiseAdvBtn',
};

async function like(chat: Submission, { price: key, asks, title, content, button }: Like): Promise<void> {
  const price = await priceBy(key);
  if (price === undefined) return;
  const [before, after] = content;
  const dialog = dialogOf(title, { text: withPrice(before, price, after) }, button, 'cancel');
  await spend(answerLike, { chat }, price, {
    question: price > 0 ? asked(asks, dialog, price) : undefined,
    balanceFirst: true,
  });
}

const asked = (key: RemindSwitch, dialog: Dialog, price = 0): PaymentQuestion => ({
  ...switchedBy(key, price),
  ask: showDialogInChat,
  dialog: { ...dialog, type: 13, notShowAgain: false },
});

const taskIsSettled: Refusals = {
  'Task Is Over': 'missionEnd',
  'owner already like': 'clubOwnerPraisedContent',
  'already like': 'clubMissionPraisedContent',
};

/**
 * The callbacks for judging answers to a club's task or game: likes cost diamonds, rejected answers have to
 * be repeated.
 */
export const verdicts = (once = oneAtATime()): Partial<ChatCallbacks> => ({
  async praiseClubTask(chat) {
    if (isAnswer(chat)) await once(() => like(chat, taskLike));
  },
  async praiseClubAdvTask(chat) {
    if (isGameAnswer(chat)) await once(() => like(chat, gameLike));
  },

  async rejectClubTask(chat) {
    if (!isAnswer(chat)) return;
    if (!(await confirmInChat('rejectMission', 'whenYouClickDislike', 'dislike'))) return;
    await once(() =>
      underLoading(() => chatService.rejectClubTask(chat)).catch((failure) =>
        tellRefusal(failure, taskIsSettled),
      ),
    );
  },
  async rejectClubAdvTask(chat) {
    if (!isGameAnswer(chat)) return;
    const dialog = dialogOf('rejectAdvTitle', 'whenYouRejectAdv', 'rejectAdvConfrimBtnText', 'cancel');
    if (!(await isAgreed(asked('club_adv_task_reject_confirm', dialog)))) return;
    await once(() =>
      underLoading(() => chatService.rejectClubAdvTask(chat)).catch((failure) =>
        tellRefusal(failure, { 'Has Liked': 'clubMissionPraisedContent' }),
      ),
    );
  },
});
