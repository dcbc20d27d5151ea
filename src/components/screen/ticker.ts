import { splitNames } from '../../utils/text/splitNames';

/** Pages without the ticker of the world channel. */
const without = new Set([
  ...splitNames(`ChatMain ChatSetScreen ClubMainScreen ClubSetting ClubNameScreen ClubGenderScreen ClubDescScreen
  ClubTimeScreen ClubMoneyScreen SendWorldWallScreen SendWorldWallScreen2 DemoVideoScreen EditProfileScreen
  WorldChat PacketDetail SendPacket AlbumPreview Avatar VideoPreviewProgress VideoPreview MediaPreview
  PartyTabScreen PartyUserDetailScreen AnimalsGameMainScreen AnimalsGameDailyScreen GameRecordScreen
  AnimalGameHistoryScreen PartyChat PartyChatSetScreen InviteOthersScreen PartyApplyHandleListScreen
  PartyApplyJoinScreen PartyApplyJoinConfirmScreen PartyMembersListScreen PartyStartScreen
  PartyRedEnvelopesScreen PartyNameScreen PartyChooseCityScreen PartyAreaScreen PartyDetailScreen InvitePrize
  MineInviter InviterDetailScreen WorldQuestionStartScreen WorldQuestionResultScreen
  WorldQuestionResultDetailScreen SelectAnswerQuestionScreen QuestionInputMoneyScreen StartClubGameScreen
  SendGiftScreen RankPrivilegeScreen WorldActivityScreen WorldActivityAllScreen ActivityDetailScreen
  ImageVideoPreviewScreen VideoImageListScreen DebugScreen FetchHistoryScreen FetchDetailScreen
  SocketHistoryScreen SocketDetailScreen UpdateDetailScreen PushDetailScreen SocketConnDetailScreen
  SetInfoScreen ClubUpdateScreen ClubRequestVideoScreen ReserveScreen`),
  // On these pages, the ticker would cover the button at the foot.
  ...splitNames('ClubDetailScreen LifestyleBrandDetailsScreen'),
  // The ticker would distract from these long legal texts.
  ...splitNames(`Agree AgreeScreen AgreeEn AgreeEnScreen Privacy PrivacyScreen PrivacyEn PrivacyENScreen Protocol
  WithdrawAgreementScreen`),
]);

/** Whether the ticker covers the lower edge of a page. Lists there end with the empty space `TickerRoom`. */
export const hasTicker = (page: string): boolean => !without.has(page);
