import { action, observable } from 'mobx';
import { FileCacheType, FileType, Flag } from '../../core/enums';
import { kept } from '../../core/kept';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import { ChatContentType, ChatGiftStatus } from '../../models/chat/enums';
import { GiftBoxLevel } from '../../models/gift/Gift';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { chatService } from '../../services/chat/chatService';
import { giftStates } from '../../services/chat/gifts';
import { fileCache } from '../../services/file/fileCache';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLateLoading } from '../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { reward } from '../../services/spending/rewards';
import { priced, spend } from '../../services/spending/spend';
import { isMe } from '../../services/user/isMe';
import { inYuan } from '../../services/wallet/amounts';
import { oneAtATime } from '../../utils/oneAtATime';
import { withTimeout } from '../../utils/withTimeout';
import { answerInChat, confirmInChat } from './askInChat';
import { callPeer } from './callPeer';
import type { ChatCallbacks } from './message/ChatCallbacks';
import { packetCallbacks } from './openPacket';

type Gift = ChatOf<ChatContentType.Gift>;
type Submission = ChatOf<ChatContentType.Image | ChatContentType.Video>;

const isSubmission = (chat: Chat | undefined): chat is Submission =>
  (chat?.contentType === ChatContentType.Image || chat?.contentType === ChatContentType.Video) &&
  chat.content.personalTaskSubmit !== undefined;

/** Its message tells what has become of the gift. */
const giftRefusals: Refusals = { 'Gift Expired Limit': () => {}, 'Has Received Gift': () => {} };

/** Nobody can leave meanwhile: on a bad line, the picture comes into an open box. */
const pictureLimit = 3000;

/** The service opens the gift once; the member sees what was in it, and then the message says so. */
async function openGift(chat: Gift): Promise<void> {
  const isHere = pageInFront();
  const { status = ChatGiftStatus.Wrapped, boxType: type = GiftBoxLevel.Red } = chat.content;
  if (status !== ChatGiftStatus.Wrapped) return;
  if (isMe(chat.sender)) return giftStates.askAfter(chat).catch(() => {}); // it stays as it is shown
  const open = async () => {
    const { image } = (await chatService.openGift(chat)).gift;
    const loading = fileCache.cache(image, FileCacheType.Cache, FileType.Image).catch(() => null);
    return (await withTimeout(pictureLimit, loading)) ?? image;
  };
  const giftPic = await underLateLoading(open).catch((failure: unknown) =>
    tellRefusal(failure, giftRefusals),
  );
  if (!giftPic) return;
  if (isHere()) await ui.show('giftOpening', { giftPic, type });
  await chatService.showGift(chat);
}

/** From so many diamonds on, a reward is worth telling the world channel, or keeping from it. */
const large = 500;

/** What the member decided about a reward: 1 tells the world channel, -1 keeps it private. */
async function confirmReward({ content }: Submission): Promise<1 | -1 | undefined> {
  const { reward = 0 } = content.personalTaskSubmit!;
  const isLarge = reward >= large;
  const text = translate('rewardConfirmText1') + inYuan(reward) + translate('rewardConfirmText2');
  const { type, notShowAgain: isPrivate } = await answerInChat({
    ...priced(dialogOf('rewardMission', { text }, 'confirmReward', 'cancel'), reward),
    type: isLarge ? 13 : 2,
    notShowAgainText: isLarge ? translate('privateLike') : undefined,
    notShowAgain: false,
  });
  if (type !== 'confirm') return undefined;
  return isLarge && isPrivate ? -1 : 1;
}

/** A proof that was rewarded already shows it. */
const refusals: Refusals = { 'Already Liked': () => {} };

/**
 * What a private chat does about money and rights. One of a kind at a time: a second touch meanwhile does nothing. But
 * a reward that is still looked for keeps no gift closed.
 */
export function privateDeals(userId: string) {
  const judging = oneAtATime();
  const opening = oneAtATime();
  const calling = oneAtATime();
  /** The picture or film that the member looks at on another page. */
  let seen: string | undefined;

  /** What is in the box shows above this chat: nobody leaves it before. */
  const isOpeningGift = observable.box(false);
  const rest = action((flag: boolean) => isOpeningGift.set(flag));

  const praise = async (chat: Submission) => {
    const flag = await confirmReward(chat);
    const { submitId, reward: price = 0 } = chat.content.personalTaskSubmit!;
    const wish = { submitId, userId: chat.target, chat };
    if (flag) await judging(() => spend(reward, { ...wish, flag }, price, { refusals }));
  };
  const call = () => calling(() => callPeer(userId));

  const callbacks: Partial<ChatCallbacks> = {
    ...packetCallbacks({ privateUserId: userId }),
    async openGift(chat) {
      if (chat.contentType !== ChatContentType.Gift) return;
      await opening(() => {
        rest(true);
        return openGift(chat).finally(() => rest(false));
      });
    },
    async praiseP2PTask(chat) {
      if (isSubmission(chat)) await praise(chat);
    },
    async rejectP2PTask(chat) {
      if (!isSubmission(chat)) return;
      const confirmed = await confirmInChat(
        'rejectPersonalTaskAlertTitle',
        'rejectPersonalTaskAlertContent',
        'confirm',
      );
      if (confirmed) {
        const tellRefused = (failure: unknown) => tellRefusal(failure, refusals);
        await judging(() => chatService.rejectPersonalTask(chat).catch(tellRefused));
      }
    },
    /** Whoever calls back has taken notice of the missed call, even if no call comes of it. */
    async sendWebRtc(chat) {
      if (chat.contentType !== ChatContentType.VideoCallClose) return;
      const seen = () => ({ isTip: Flag.no });
      await chatBaseService.updateChat(createStores().privateChatStore, chat, seen).catch(() => {});
      await call();
    },
  };

  return {
    callbacks,
    call,
    get isOpeningGift() {
      return isOpeningGift.get();
    },

    lookAt(chat: Chat): void {
      seen = chat.id;
    },

    /** Back from a look at a proof that still waits for a word. The member can ask to be left in peace. */
    async offerReward(): Promise<void> {
      const isHere = pageInFront();
      const { privateChatStore } = createStores();
      const chat = privateChatStore.message?.list.find(({ id }) => id === seen);
      seen = undefined;
      if (!isSubmission(chat) || isMe(chat.sender)) return;
      const { isLike, isReject } = chat.content.personalTaskSubmit!;
      if (isLike === Flag.yes || isReject === Flag.yes || (await kept.isProofRewardRefused().get())) return;
      if (!isHere()) return;
      const { type, notShowAgain } = await ui.ask({
        ...dialogOf('personalTaskPraiseTitle2', 'personalTaskPraiseContent', 'likeAndReward'),
        type: 11,
        notShowAgain: false,
      });
      if (notShowAgain) await kept.isProofRewardRefused().note(true);
      if (type === 'confirm') await praise(chat);
    },
  };
}
