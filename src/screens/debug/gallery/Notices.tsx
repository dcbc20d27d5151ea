import { View } from 'react-native';
import { colors } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import type { Chat } from '../../../models/chat/Chat';
import { ChatSystemMsgType as Notice } from '../../../models/chat/ChatSystemMsgType';
import { ChatContentType, ChatStatus, ChatType, PackReceiveFlag, PackType } from '../../../models/chat/enums';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';
import { Conversation } from './Messages';
import { people } from './samples';

/** Shows a toast with the name and arguments of each callback that is called. */
const on = new Proxy({} as ChatCallbacks, {
  get: (_, name) => (aim: unknown, more?: unknown) => {
    const aims = [aim, more].filter((value) => ['string', 'number'].includes(typeof value));
    ui.toast(`${String(name)} ${aims.join(' ')}`);
  },
});

type Sample = [Notice, object?, sender?: string];

const user = { id: '10002', nickname: 'Maximilian von Hohenstein' };
const other = { id: '10003', nickname: '林小雨' };
const party = { id: 5, name: 'Rooftop dinner with a view over the river and jazz until late' };
const club = { id: 7, name: 'Night Owls of Shanghai' };
const packet = { id: 9, total_money: 200 };
const picture = { file_url: people[0].avatar, file_width: 620, file_height: 155 };
const table = { banner: picture, theme: picture, reserve_time: 1_800_000_000, nickname: 'Anna', num: 4 };
const rest = { merchant_name: 'The Rooftop', money: '88.5', total: 200, banner: picture, theme: picture };
const draw = { win_string: '31524', handicap_id: 3 };

const samples: Record<'private' | 'club' | 'world', Sample[]> = {
  private: [
    [Notice.PrivateNotFriend],
    [Notice.PrivateRewardTask, { taskApprove: { reward: 20, task_context: 'Show me\nyour view' } }],
    [Notice.PrivateRewardPacketExpire, { return_diamond: 12 }],
    [Notice.PrivateOtherGiftWillExpire],
    [Notice.PrivateSystemSendGift],
    [
      Notice.PrivateMatch,
      { he_id: '10001', he_nickname: 'Me', me_id: '10002', me_nickname: user.nickname, intimacy: 87 },
    ],
    [Notice.WorldRoshamboOpen, { game_id: 1, user }, '10002'],
    [Notice.PartyInvite, { party }, '10002'],
    [Notice.PartyInvite, { party: { ...party, small_pic_url: people[1].avatar } }, '10002'],
    [Notice.PartyStartNotify, { remain_hour: '24' }],
    [Notice.PartyAddressModify, { owner: user, location: 'The Rooftop', address: '12 Harbour Street' }],
    [
      Notice.PrivateSendOrderParty,
      { ...table, address: '12 Harbour Street, Shanghai, third floor' },
      '10002',
    ],
    [Notice.PrivateSendOrderParty, table, '10001'],
    [Notice.PrivateSendOrderTip, { text: 'Your table by the window is ready.' }, '10002'],
    [Notice.PrivateLifestyleRemainOrder, { ...rest, is_tail: 0 }, '10002'],
    [Notice.PrivateLifestyleRemainOrder, { ...rest, is_tail: 1 }, '10002'],
    [Notice.PrivateLifestyleRemainOrder, { ...rest, is_tail: 0, is_cancel: 1 }, '10002'],
  ],
  club: [
    [Notice.ClubSystemMsg, { text: 'Grace joined the club' }],
    [Notice.ClubMemberRank, { type: 2, is_top: 0, user }],
    [Notice.ClubMemberRank, { type: 3, is_top: 1, user: other }],
    [Notice.ClubUpdateSuperClub, { user }],
    [
      Notice.ClubOtherReceivePacket,
      { user, type: PackType.Reward, packReceiveFlag: PackReceiveFlag.OtherReceive, packet_remain_num: 0 },
    ],
    [Notice.PacketRefunded, { return_diamond: 120 }],
    [Notice.ClubTask, { task: { content_type: 1, content: 'Show us the view\nfrom your window' } }],
    [Notice.PraiseClubTask, { user }],
    [Notice.ClubDailyTaskRefuse, { user: { id: '10001' } }],
    [Notice.ClubRoshambo, { user }],
    [Notice.ClubAnimalGameDailyReport, { prize_diamond: 12_800, handicap_id: 3, club_id: 7 }],
    [Notice.OtherJoinAdventureGame, { user, packet_id: 9, packReceiveFlag: PackReceiveFlag.OtherReceive }],
    [Notice.AdventureGameStart, { users_new: [user, other], packet }],
    [Notice.DeliverAdventureGame, { user }],
    [Notice.ClubAdvTaskMutiDeliverEnd, { user, packet }],
    [Notice.ClubAdvTaskResult, { user: other, type: 1 }],
    [Notice.ClubAdvTaskRestart, { reject_user: user }],
    [Notice.BeClubSecretary, { user: other }],
    [Notice.ClubSecretaryNotStartParty],
  ],
  world: [
    [Notice.WorldMemberRank, { type: 1, user }],
    [Notice.CompetitionWinnerChange, { user: other }],
    [Notice.CompetitionChampionBorn, { user }],
    [Notice.WorldPacketInfo, { sender: user, packet, club }],
    [Notice.WorldPartyPacketInfo, { sender: other, packet, party }],
    [Notice.LargeAmountAdventureGame, { sender: user, packet, club }],
    [Notice.WorldPersonalTaskPacketInfo, { sender: user, packet }],
    [Notice.WorldLikeInfo, { user, give_user: other, like_num: 12, submit_id: 4 }],
    [Notice.WorldLikeInfo, { user, like_num: 12 }],
    [Notice.WorldRoshamboOpen, { game_id: 1, user }, '10002'],
    [Notice.WorldOtherReceivePacket, { receiveStatus: 1, sender: user, packet }, '10002'],
    [Notice.WorldPersonalTaskInfo, { personal_task: { reward: 50 }, user }, '10001'],
    [Notice.WorldAnimalGameAboutOver, { remain_time: 10, jackpot_diamond: 88_000 }],
    [Notice.WorldAnimalGameResult, { ...draw, luckystar_info: { ...user, receive_diamond: 12_800 } }],
    [Notice.WorldCreatNewParty, { party: { ...party, theme_img: people[1].avatar }, user }, 'anonymous'],
    [Notice.WorldQuestionStart, { user, packet_money: 66, questionnaire_id: 2 }, '10002'],
    [Notice.WorldQuestionEnd, { user, questionnaire_id: 2 }, '10001'],
  ],
};

const types = { private: ChatType.Private, club: ChatType.Club, world: ChatType.World };

function messages(of: keyof typeof samples): Chat[] {
  const own = createStores().selfStore.userInfo?.id ?? '';
  return samples[of].map(
    ([type, data, sender = 'system'], at) =>
      ({
        id: String(at),
        owner: of === 'world' ? 'world' : own,
        target: of === 'private' ? '10002' : of,
        type: types[of],
        sender: sender === '10001' ? own : sender,
        createTime: 0,
        status: ChatStatus.Success,
        contentType: ChatContentType.System,
        content: { type, data },
      }) as unknown as Chat,
  );
}

/** The system messages of conversations. Those of the world channel need a dark background. */
export const Notices = ({ of }: { of: keyof typeof samples }) => (
  <View style={{ backgroundColor: of === 'world' ? colors.night : colors.page }}>
    <Conversation on={on} messages={() => messages(of)} />
  </View>
);
