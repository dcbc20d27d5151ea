import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../../components/Picture';
import { RemotePicture } from '../../../../components/RemotePicture';
import { Tap } from '../../../../components/Tap';
import { colors, hairline, row, Style, type, W } from '../../../../components/theme';
import { UserAvatar } from '../../../../components/user/UserAvatar';
import { FileCacheType } from '../../../../core/enums';
import { format } from '../../../../i18n/format';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { ChatType } from '../../../../models/chat/enums';
import { leadTo, memberLink } from '../../../../services/chat/display/notices/line';
import { yuan } from '../../../../services/wallet/amounts';
import { AnimalIconRow } from '../../../animals/AnimalIconRow';
import { ChatItemEventComponent } from '../ChatItemEventComponent';
import { ChatItemFrame } from '../ChatItemFrame';
import type { CardProps, Cards } from './item';
import { SystemLine } from './SystemLine';

/** An invitation to play rock, paper, scissors, in the world channel and in private chats. */
const Roshambo = observer(({ data: { user, game_id }, chatMsg, on }: CardProps) => {
  if (!user) return null;
  const verb = translate(chatMsg.type === ChatType.World ? 'hostGame' : 'inviteYou').trim();
  return (
    <Tap
      rest={1000}
      onPress={on.joinWorldGame && (() => on.joinWorldGame?.(game_id, user.nickname))}
      style={styles.game}
    >
      <Picture
        name="roshambo_world_chat_bg"
        width={gameWidth}
        height={68 * W}
        resizeMode="stretch"
        style={styles.ground}
      />
      <UserAvatar user={user} size={48 * W} />
      <View style={styles.column}>
        <View style={styles.playerLine}>
          <Text numberOfLines={1} style={[styles.player, styles.nickname]}>
            {user.nickname}
          </Text>
          <Text numberOfLines={1} style={[styles.player, styles.verb]}>
            {verb}
          </Text>
        </View>
        <Text style={styles.white}>{translate('roshamboGameRoom')}</Text>
      </View>
      <Text style={styles.enter}>{translate('enterRoom')}</Text>
      <Picture name="white_arrow_right" height={12 * W} />
    </Tap>
  );
});

const RaffleSoon = observer(({ data, chatMsg, on }: CardProps) => (
  <ChatItemFrame position="left" chatMsg={chatMsg} on={on}>
    <ChatItemEventComponent onPress={on.goAnimalGamePage} footer={translate('comeTestYourLuck')}>
      <Text style={styles.title}>
        {translate('creatureRaffleWillEnd1')}
        {data.remain_time}
        {translate('creatureRaffleWillEnd2')}
        <Text style={styles.gold}>
          {data.jackpot_diamond}
          {translate('creatureRaffleWillEnd3')}
        </Text>
      </Text>
    </ChatItemEventComponent>
  </ChatItemFrame>
));

const RaffleResult = observer((props: CardProps) => {
  const { data, chatMsg, on } = props;
  const { win_string, handicap_id: draw, luckystar_info: star } = data;
  if (!win_string) return null;
  const openDraw = draw ? () => on.goAnimalGameDaily?.(draw) : on.goAnimalGamePage;
  const won = star && format(translate('animalGameWorldSystem'), { diamound: star.receive_diamond ?? '' });
  return (
    <View style={styles.raffle}>
      <ChatItemFrame position="left" chatMsg={chatMsg} on={on}>
        <ChatItemEventComponent onPress={openDraw} footer={translate('comeTestYourLuck')}>
          <Text style={styles.title}>{translate('TodayWinningCombination')}</Text>
          <View style={styles.strip}>
            <Picture name="worldAnimalsBg" width={206 * W} height={34 * W} style={styles.ground} />
            <AnimalIconRow data={String(win_string)} size={34 * W} cell={37 * W} />
          </View>
        </ChatItemEventComponent>
      </ChatItemFrame>
      {star && (
        <SystemLine
          {...props}
          line={{ look: 'ribbon', pieces: [memberLink(star, props), ' ', won], press: openDraw }}
        />
      )}
    </View>
  );
});

/** The card of an offer: a picture beside a text, and below them what a tap does. */
const Offer = ({
  item: { position, chatMsg, on },
  picture,
  words,
  footer,
  onPress,
}: {
  item: CardProps;
  picture: ReactNode;
  words: ReactNode;
  footer: string;
  onPress: (() => void) | undefined;
}) => (
  <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
    <ChatItemEventComponent onPress={onPress} footer={footer}>
      <View style={styles.offer}>
        {picture}
        <View style={styles.column}>{words}</View>
      </View>
    </ChatItemEventComponent>
  </ChatItemFrame>
);

const NewParty = observer((item: CardProps) => {
  const { party, user } = item.data;
  if (!party || !user) return null;
  return (
    <Offer
      item={item}
      onPress={leadTo(item.on.gotoPartyDetail, party.id)}
      picture={<RemotePicture uri={party.theme_img} cacheType={FileCacheType.Common} style={styles.theme} />}
      words={
        <Text numberOfLines={3} style={styles.title}>
          {translate('createParty')}
          <Text style={styles.gold}>{party.name}</Text>
        </Text>
      }
      footer={translate('checkParty')}
    />
  );
});

const Questionnaire = observer((item: CardProps) => {
  const { user, packet_money, questionnaire_id } = item.data;
  if (!user) return null;
  return (
    <Offer
      item={item}
      onPress={leadTo(item.on.goWorldQuestionDetail, questionnaire_id)}
      picture={<Picture name="worldQuestionIcon" size={52 * W} />}
      words={
        <>
          <Text style={styles.question}>{translate('areWeAGoodFit')}</Text>
          <Text style={styles.money}>{translate('hongbaoTotal') + yuan(packet_money)}</Text>
        </>
      }
      footer={translate('takeTheTest')}
    />
  );
});

export const worldCards = {
  [Notice.WorldRoshamboOpen]: Roshambo,
  [Notice.WorldAnimalGameAboutOver]: RaffleSoon,
  [Notice.WorldAnimalGameResult]: RaffleResult,
  [Notice.WorldAnimalGameNoWinner]: RaffleResult,
  [Notice.WorldCreatNewParty]: NewParty,
  [Notice.WorldQuestionStart]: Questionnaire,
} satisfies Cards;

const gameWidth = 0.94 * Style.Constants.windowWidth;

const styles = StyleSheet.create({
  ground: { position: 'absolute', left: 0, top: 0 },
  game: {
    ...row,
    alignSelf: 'center',
    width: gameWidth,
    height: 68 * W,
    paddingHorizontal: 12 * W,
    columnGap: 10 * W,
    borderRadius: 8 * W,
    overflow: 'hidden',
  },
  column: { flex: 1, rowGap: 3 * W },
  player: { fontSize: 16 * W, color: colors.nightWords },
  playerLine: { flexDirection: 'row', columnGap: 4 * W },
  nickname: { flexShrink: 1 },
  verb: { flexShrink: 0 },
  white: { fontSize: 13 * W, color: colors.nightWords },
  enter: { fontSize: 15 * W, color: colors.nightWords },

  title: { fontSize: 15 * W, lineHeight: 20 * W, fontWeight: '700', color: colors.words },
  gold: { color: colors.goldInk },
  raffle: { rowGap: 20 * W },
  strip: {
    width: 206 * W,
    height: 34 * W,
    marginTop: 10 * W,
    alignSelf: 'center',
    alignItems: 'center',
  },

  offer: { ...row, columnGap: 10 * W },
  theme: { width: 60 * W, height: 60 * W, borderWidth: hairline, borderColor: colors.line },
  question: { fontSize: 16 * W, fontWeight: '700', color: colors.words },
  money: { fontSize: type.fine, color: colors.softWords },
});
