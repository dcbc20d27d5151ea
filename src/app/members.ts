/**
 * The stores that only members need, and the services that work with them. Other code gets this module from
 * `core/membersCode.ts`, which loads it.
 */

import type { InstancesOf } from '../core/registry';
import { VideoCallStore } from '../stores/call/VideoCallStore';
import { PrivateChatHistoryStore } from '../stores/chat/PrivateChatHistoryStore';
import { PrivateChatStore } from '../stores/chat/PrivateChatStore';
import { SelfEmoIconStore } from '../stores/chat/SelfEmoIconStore';
import { ClubGameStore } from '../stores/club/ClubGameStore';
import { ClubInfoStore } from '../stores/club/ClubInfoStore';
import { ClubListStore } from '../stores/club/ClubListStore';
import { ClubMainscreenStore } from '../stores/club/ClubMainscreenStore';
import { ClubMemberListStore } from '../stores/club/ClubMemberListStore';
import { ClubMessageStore } from '../stores/club/ClubMessageStore';
import { ClubNotificationStore } from '../stores/club/ClubNotificationStore';
import { CreateClubStore } from '../stores/club/CreateClubStore';
import { ClubChatStore } from '../stores/clubroom/ClubChatStore';
import { FinishedMissonStore } from '../stores/clubroom/FinishedMissonStore';
import { RankListStore } from '../stores/competition/RankListStore';
import { WorldActivityAllStore } from '../stores/competition/WorldActivityAllStore';
import { WorldActivityDetailStore } from '../stores/competition/WorldActivityDetailStore';
import { WorldActivityStore } from '../stores/competition/WorldActivityStore';
import { AnimalGameDailyStore } from '../stores/games/AnimalGameDailyStore';
import { AnimalGameHistoryStore } from '../stores/games/AnimalGameHistoryStore';
import { AnimalGameRecordStore } from '../stores/games/AnimalGameRecordStore';
import { FriendRequestStore } from '../stores/home/FriendRequestStore';
import { HomeTabStore } from '../stores/home/HomeTabStore';
import { NotificationListRequestStore } from '../stores/home/NotificationListRequestStore';
import { LifestyleCollectionStore } from '../stores/lifestyle/LifestyleCollectionStore';
import { LifestyleDetailStore } from '../stores/lifestyle/LifestyleDetailStore';
import { LifestyleListStore } from '../stores/lifestyle/LifestyleListStore';
import { CompressStore } from '../stores/media/CompressStore';
import { OfflinePartyTablistStore } from '../stores/party/OfflinePartyTablistStore';
import { PartyChatStore } from '../stores/party/PartyChatStore';
import { PartyStore } from '../stores/party/PartyStore';
import { HomePageStore } from '../stores/profile/HomePageStore';
import { BubbleStore } from '../stores/shell/BubbleStore';
import { RedDotStore } from '../stores/shell/RedDotStore';
import { UserStore } from '../stores/shell/UserStore';
import { LikedGirlsStore } from '../stores/signin/LikedGirlsStore';
import { InvitePrizeStore } from '../stores/tasks/InvitePrizeStore';
import { InviteRecordRequestStore } from '../stores/tasks/InviteRecordRequestStore';
import { TaskHistoryStore } from '../stores/tasks/TaskHistoryStore';
import { TaskhallStore } from '../stores/tasks/TaskhallStore';
import { TaskPersonalStore } from '../stores/tasks/TaskPersonalStore';
import { TaskRewardListStore } from '../stores/tasks/TaskRewardListStore';
import { AlipayListStore } from '../stores/wallet/AlipayListStore';
import { GiftStore } from '../stores/wallet/GiftStore';
import { PurchaseHistoryStore } from '../stores/wallet/PurchaseHistoryStore';
import { SentGiftsRequestStore } from '../stores/wallet/SentGiftsRequestStore';
import { SentPocketsRequestStore } from '../stores/wallet/SentPocketsRequestStore';
import { WithdrawRatioStore } from '../stores/wallet/WithdrawRatioStore';
import { WorldChatStore } from '../stores/world/WorldChatStore';
import { WorldWallNotificationStore } from '../stores/world/WorldWallNotificationStore';
import { WorldWallPositionStore } from '../stores/world/WorldWallPositionStore';
import { WorldWallStore } from '../stores/world/WorldWallStore';
import { build } from './boot';

export { sockets } from '../platform/socket';
export { backUpChats } from '../services/entrance/backUpChats';
export { PageChooseUtils } from '../services/entrance/PageChooseUtils';
export { enterAfterSignIn, signIn } from '../services/entrance/signIn';
export { switchEnvironment } from '../services/entrance/switchEnvironment';
export { ConfirmUtil } from '../services/overlay/ConfirmUtil';
export { onSocketEvent } from '../services/socket/onSocketEvent';
export { hyphenateService } from '../services/support/hyphenateService';
export { installApp } from './root/installApp';

type Exported = typeof import('./members');
declare module '../core/membersCode' {
  interface Members extends Exported {}
}

const classes = {
  taskhallStore: TaskhallStore,
  homeTabStore: HomeTabStore,
  privateChatStore: PrivateChatStore,
  privateChatHistoryStore: PrivateChatHistoryStore,
  partyChatStore: PartyChatStore,
  sentGiftsRequestStore: SentGiftsRequestStore,
  userStore: UserStore,
  friendRequestStore: FriendRequestStore,
  worldWallNotificationStore: WorldWallNotificationStore,
  worldWallPositionStore: WorldWallPositionStore,
  worldWallStore: WorldWallStore,
  worldActivityStore: WorldActivityStore,
  worldActivityAllStore: WorldActivityAllStore,
  clubChatStore: ClubChatStore,
  worldActivityDetailStore: WorldActivityDetailStore,
  taskRewardListStore: TaskRewardListStore,
  taskHistoryStore: TaskHistoryStore,
  alipayListStore: AlipayListStore,
  sentPocketsRequestStore: SentPocketsRequestStore,
  bubbleStore: BubbleStore,
  worldChatStore: WorldChatStore,
  taskPersonalStore: TaskPersonalStore,
  notificationListRequestStore: NotificationListRequestStore,
  clubMessageStore: ClubMessageStore,
  clubListStore: ClubListStore,
  clubInfoStore: ClubInfoStore,
  inviteRecordRequestStore: InviteRecordRequestStore,
  rankListStore: RankListStore,
  withdrawRatioStore: WithdrawRatioStore,
  offlinePartyTablistStore: OfflinePartyTablistStore,
  partyStore: PartyStore,
  animalGameRecordStore: AnimalGameRecordStore,
  animalGameHistoryStore: AnimalGameHistoryStore,
  animalGameDailyStore: AnimalGameDailyStore,
  videoCallStore: VideoCallStore,
  giftStore: GiftStore,
  invitePrizeStore: InvitePrizeStore,
  likedGirlsStore: LikedGirlsStore,
  finishedMissonStore: FinishedMissonStore,
  purchaseHistoryStore: PurchaseHistoryStore,
  homePageStore: HomePageStore,
  clubGameStore: ClubGameStore,
  clubNotificationStore: ClubNotificationStore,
  createClubStore: CreateClubStore,
  clubMemberListStore: ClubMemberListStore,
  compressStore: CompressStore,
  selfEmoIconStore: SelfEmoIconStore,
  redDotStore: RedDotStore,
  lifestyleListStore: LifestyleListStore,
  lifestyleCollectionStore: LifestyleCollectionStore,
  clubMainscreenStore: ClubMainscreenStore,
  lifestyleDetailStore: LifestyleDetailStore,
};
type MemberStores = InstancesOf<typeof classes>;
declare module '../core/registry' {
  interface Stores extends MemberStores {}
}
build(classes);
