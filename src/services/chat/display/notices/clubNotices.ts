import { sameId } from '../../../../core/sameId';
import type { TextKey } from '../../../../i18n/keys';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { RankType, TaskType } from '../../../../models/chat/enums';
import type { Payload } from '../../../../models/payload';
import { line, nickname, somebody, type Texts } from './noticeTexts';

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

export const clubNotices = {
  [Notice.ClubMemberRank]: rankReached,
  [Notice.ClubUpdateSuperClub]: ({ user }, { owner }) => {
    if (!user) return '';
    if (sameId(user.id, owner)) return translate('chatLastUpdateSuperClub');
    return line(nickname(user), translate('updateSuperClubSystem'));
  },
  [Notice.ClubTask]: taskPublished,
  [Notice.ClubRoshambo]: somebody('user', 'startedRoShamBo'),
  [Notice.WorldRoshamboOpen]: ({ user }) =>
    line(nickname(user), translate('inviteYou'), translate('roshamboGameRoom')),
  [Notice.ClubAnimalGameDailyReport]: 'clubAnimalsGameDailyReport',
} satisfies Texts;
