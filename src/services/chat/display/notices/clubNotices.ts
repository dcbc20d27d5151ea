import type { TextKey } from '../../../../i18n/keys';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { RankType, TaskType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import { sameId } from '../../../../utils/sameId';
import { filled, line, nickname, type Reading, registerNotices, somebody } from './noticeTexts';

const ladders: Record<number, [ladder: TextKey, call: TextKey] | undefined> = {
  [RankType.Male]: ['boyRank', 'giveSupport2'],
  [RankType.Female]: ['girlRank', 'giveSupport2'],
  [RankType.Strength]: ['strengthRank', 'comeAlong'],
};

function rankReached({ user, type, is_top }: Payload): string {
  const [ladder, call] = ladders[type]?.map(translate) ?? [];
  const isTop = Boolean(Number(is_top));
  return line(
    nickname(user),
    translate(isTop ? 'became' : 'board'),
    ladder,
    isTop ? translate('topOne') : '',
    call,
  );
}

const media: Record<number, TextKey | undefined> = {
  [TaskType.Image]: 'photoMegType',
  [TaskType.Video]: 'videoMsgType',
};

function taskPublished({ task }: Payload): string {
  const asked = media[task?.content_type];
  return line(translate('dailyMissionOfClubHasBeenPublished'), ' ', asked && translate(asked), task?.content);
}

const nicknames = (users: unknown[]) =>
  users
    .filter((user) => user)
    .map((user) => nickname(user as Payload))
    .join('、');

/** Tells the reader of an own matter in other words than the rest of the club. */
const aboutYouOr =
  (who: string, you: TextKey, others: (name: string) => string) =>
  (data: Payload, { owner }: Reading): string => {
    const user = data[who];
    if (!user) return '';
    return sameId(user.id, owner) ? translate(you) : others(nickname(user));
  };

/** What became of a member's answer to a truth-or-dare card. */
const verdicts: Record<number, TextKey | undefined> = { 1: 'advTaskRejected', 2: 'advTaskNotSubmit' };

registerNotices({
  [Notice.ClubSystemMsg]: ({ text }) => line(text),
  [Notice.ClubMemberRank]: rankReached,
  [Notice.ClubUpdateSuperClub]: aboutYouOr('user', 'chatLastUpdateSuperClub', (name) =>
    line(name, translate('updateSuperClubSystem')),
  ),

  [Notice.ClubTask]: taskPublished,
  [Notice.PraiseClubTask]: somebody('user', 'praiseYourDailyTask'),
  [Notice.ClubDailyTaskRefuse]: aboutYouOr('user', 'selfClubDailyTaskRefuse', (name) =>
    line(name, translate('clubDailyTaskRefuse')),
  ),

  [Notice.ClubRoshambo]: somebody('user', 'startedRoShamBo'),
  [Notice.WorldRoshamboOpen]: ({ user }) =>
    line(nickname(user), translate('inviteYou'), translate('roshamboGameRoom')),
  [Notice.ClubAnimalGameDailyReport]: 'clubAnimalsGameDailyReport',

  [Notice.AdventureGameStart]: ({ users_new, user }) =>
    line(
      translate('adventureGame'),
      filled('adventureHasEnded', { nickname: nicknames(Array.isArray(users_new) ? users_new : [user]) }),
    ),
  [Notice.DeliverAdventureGame]: somebody('user', 'deliverAdventureGameText'),
  [Notice.ClubAdvTaskMutiDeliverEnd]: somebody('user', 'adventureDeliverMuti1', 'adventureDeliverMuti2'),
  [Notice.PraiseClubAdvTask]: somebody('user', 'praiseYourAdvTask'),
  [Notice.ClubAdvTaskResult]: ({ user, type }) => {
    const verdict = verdicts[type];
    return user && verdict ? line(nickname(user), translate(verdict)) : '';
  },
  [Notice.ClubAdvTaskRestart]: aboutYouOr('reject_user', 'selfAdvTaskRestart', (name) =>
    line(name, translate('advTaskRestart')),
  ),

  [Notice.BeClubSecretary]: aboutYouOr('user', 'systemBeClubSecretary1', (name) =>
    line(translate('systemBeClubSecretary21'), name, translate('systemBeClubSecretary22')),
  ),
  [Notice.RemoveClubSecretary]: 'systemRemoveClubSecretary',
  [Notice.ClubSecretaryPacketSendFailed]: 'systemSecretarySendFailed',
  [Notice.ClubSecretaryNotStartParty]: 'systemClubSecretaryNotStartParty',
});
