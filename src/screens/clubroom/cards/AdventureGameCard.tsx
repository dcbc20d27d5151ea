import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Countdown } from '../../../components/controls/Countdown';
import { safeObserver } from '../../../components/ErrorBoundary';
import { Picture } from '../../../components/Picture';
import { centred, colors, type, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import type { AdventureUser, ClubAdventureGameInfo } from '../../../models/club/adventureGame';
import { AdvTaskSubmitStatus } from '../../../models/club/enums';
import { isMe } from '../../../services/user/isMe';
import { oneLine } from '../../../utils/text/text';
import { cardStyles } from './cardStyles';
import { minutesLeft } from './timeLeft';

interface Props {
  info: ClubAdventureGameInfo;
  onSubmit: () => void;
  onAvatar: (userId: string) => void;
}

/** The running game of truth or dare: who must answer the card, and the time left for that. */
export const AdventureGameCard = safeObserver(({ info, onSubmit, onAvatar }: Props) => {
  const { clubChatStore } = createStores();
  const { adventure_game: game, users_new: players = [] } = info;
  const own = players.find(({ id }) => isMe(id));
  return (
    <View style={cardStyles.box}>
      <View style={styles.players}>
        {players.map((player, at) => (
          <Player
            key={player.id}
            player={player}
            style={{ marginLeft: at ? -10 * W : 0, zIndex: players.length - at }}
            onPress={() => onAvatar(String(player.id))}
          />
        ))}
      </View>
      <View style={cardStyles.column}>
        <Countdown
          until={Number(game.expiry_time) * 1000}
          onEnd={() => clubChatStore.setOffClubAdventureGame()}
          numberOfLines={1}
          style={cardStyles.heading}
        >
          {minutesLeft}
        </Countdown>
        <Text numberOfLines={2} style={cardStyles.body}>
          {oneLine(game.content)}
        </Text>
      </View>
      {own && own.task_type !== AdvTaskSubmitStatus.Submitted && (
        <Button small rest={1000} text={translate('adventureGameSubmit')} onPress={onSubmit} />
      )}
    </View>
  );
});

interface PlayerProps {
  player: AdventureUser;
  style: { marginLeft: number; zIndex: number };
  onPress: () => void;
}

const Player = ({ player, style, onPress }: PlayerProps) => (
  <View style={style}>
    <View style={styles.ring}>
      <UserAvatar user={player} size={size} onPress={onPress} />
      {player.task_type === AdvTaskSubmitStatus.Submitted && (
        <View style={styles.done} pointerEvents="none">
          <Picture name="nikeYellowIcon" width={14 * W} />
        </View>
      )}
    </View>
    {player.task_type === AdvTaskSubmitStatus.Reunsubmitted && (
      <Text style={styles.again}>{translate('advResubmit')}</Text>
    )}
  </View>
);

const size = 30 * W;

const styles = StyleSheet.create({
  players: { flexDirection: 'row' },
  ring: { borderWidth: 1, borderColor: colors.gold, borderRadius: size, backgroundColor: colors.nightField },
  done: { ...centred, ...StyleSheet.absoluteFill, borderRadius: size, backgroundColor: 'rgba(0,0,0,0.6)' },
  again: { marginTop: 2, fontSize: type.tiny, textAlign: 'center', color: colors.gold },
});
