import { action, observable } from 'mobx';
import { FileCacheType, FileType, Flag } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { withTimeout } from '../../core/withTimeout';
import { translate } from '../../i18n/translate';
import type { Chat, ChatOf } from '../../models/chat/Chat';
import { ChatContentType, ChatGiftStatus } from '../../models/chat/enums';
import { isMedia } from '../../models/chat/kinds';
import { GiftBoxLevel } from '../../models/gift';
import type { Submission } from '../../services/chat/actions/tasks';
import { chatService } from '../../services/chat/chatService';
import { giftStates } from '../../services/chat/gifts';
import { updateContent } from '../../services/chat/updateContent';
import { fileCache } from '../../services/file/fileCache';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLateLoading } from '../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { reward } from '../../services/spending/rewards';
import { priced, spend } from '../../services/spending/spend';
import { isMe } from '../../services/user/isMe';
import { diamondsAsYuan } from '../../services/wallet/amounts';
import { oneAtATime } from '../../utils/oneAtATime';
import { confirmInChat, showDialogInChat } from './askInChat';
import { callPeer } from './callPeer';
import type { ChatCallbacks } from './message/ChatCallbacks';
import { packetCallbacks } from './openPacket';

type Gift = ChatOf<ChatContentType.Gift>;

const isSubmission = (chat: Chat | undefined): chat is Submission =>
  chat !== undefined && isMedia(chat) && chat.content.personalTaskSubmit !== undefined;

/**
 * The refusals to open a gift that need no dialog: the message itself shows that the gift has expired or was
 * opened.
 */
const giftRefusals: Refusals = { 'Gift Expired Limit': () => {}, 'Has Received Gift': () => {} };

/**
 * The longest wait for the gift's picture, in milliseconds, because the member can't leave the chat
 * meanwhile. After that, the animation starts without it.
 */
const pictureLimit = 3000;

/** Opens a gift at the service, plays the animation, and only then shows the content in the message. */
async function openGift(chat: Gift): Promise<void> {
  const isHere = pageInFront();
  const { status = ChatGiftStatus.Wrapped, boxType: type = GiftBoxLevel.Red } = chat.content;
  if (status !== ChatGiftStatus.Wrapped) return;
  // The giver can't open the gift, but learns whether the receiver has done so. A failure changes nothing.
  if (isMe(chat.sender)) return giftStates.askAfter(chat).catch(() => {});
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

/** From this many diamonds on, the member is asked whether to announce a reward in the world channel. */
const announceFrom = 500;

/**
 * Asks whether to pay a reward. Resolves to 1 to announce the reward in the world channel, -1 to keep it
 * private, and `undefined` when the member declines.
 */
async function confirmReward({ content }: Submission): Promise<1 | -1 | undefined> {
  const { reward: price = 0 } = content.personalTaskSubmit!;
  const isLarge = price >= announceFrom;
  const text = translate('rewardConfirmText1') + diamondsAsYuan(price) + translate('rewardConfirmText2');
  const { type, notShowAgain: isPrivate } = await showDialogInChat({
    ...priced(dialogOf('rewardMission', { text }, 'confirmReward', 'cancel'), price),
    type: isLarge ? 13 : 2,
    notShowAgainText: isLarge ? translate('privateLike') : undefined,
    notShowAgain: false,
  });
  if (type !== 'confirm') return undefined;
  return isLarge && isPrivate ? -1 : 1;
}

/** The refusal of a second like needs no dialog: the message already shows the first. */
const refusals: Refusals = { 'Already Liked': () => {} };

/**
 * The actions of a private chat that cost money or need rights: rewards, gifts and calls. Of each kind one
 * action runs at a time, and a second touch meanwhile is ignored. The kinds don't block each other.
 */
export function privateDeals(userId: string) {
  const judging = oneAtATime();
  const opening = oneAtATime();
  const calling = oneAtATime();
  /** The id of the picture or video that the member has opened full-screen. */
  let viewedId: string | undefined;

  /** True while a gift is being opened: the page can't be left until its animation has ended. */
  const isOpeningGift = observable.box(false);
  const setOpeningGift = action((flag: boolean) => isOpeningGift.set(flag));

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
        setOpeningGift(true);
        return openGift(chat).finally(() => setOpeningGift(false));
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
    /** Calling back marks the missed call as seen, even if the new call fails. */
    async sendWebRtc(chat) {
      if (chat.contentType !== ChatContentType.VideoCallClose) return;
      const markSeen = () => ({ isTip: Flag.no });
      await updateContent(createStores().privateChatStore, chat, markSeen).catch(() => {});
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
      viewedId = chat.id;
    },

    /**
     * Called when the member returns from the full-screen view: if that was a task answer without a verdict,
     * suggests a reward. The member can switch the suggestion off.
     */
    async offerReward(): Promise<void> {
      const isHere = pageInFront();
      const { privateChatStore } = createStores();
      const chat = privateChatStore.message?.list.find(({ id }) => id === viewedId);
      viewedId = undefined;
      if (!isSubmission(chat) || isMe(chat.sender)) return;
      const { isLike, isReject } = chat.content.personalTaskSubmit!;
      if (isLike === Flag.yes || isReject === Flag.yes || (await persisted.isProofRewardRefused().get()))
        return;
      if (!isHere()) return;
      const { type, notShowAgain } = await ui.ask({
        ...dialogOf('personalTaskPraiseTitle2', 'personalTaskPraiseContent', 'likeAndReward'),
        type: 11,
        notShowAgain: false,
      });
      if (notShowAgain) await persisted.isProofRewardRefused().trySet(true);
      if (type === 'confirm') await praise(chat);
    },
  };
}
