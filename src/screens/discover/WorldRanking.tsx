import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import { safeObserver } from '../../components/ErrorBoundary';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, covering, row, Style, sideways, type, W } from '../../components/theme';
import { MemberPicture } from '../../components/user/MemberPicture';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { EntryRow } from './EntryRow';
import { rewardText } from './rewardText';

interface Champion {
  nickname: string;
  amount: string | number;
  avatar: string;
}

/** The most admired woman and the most generous member. */
export type Champions = Record<'girl' | 'rich', Champion>;

enum Ranking {
  Glamour = 0,
  Fortune = 1,
}

const width = (Style.Constants.scrolledWidth - 63) / 2;
const height = (196 * width) / 156;

const openRanking = (type: Ranking, showDialog = false) => ui.open('RankTab', { type, showDialog });

export const WorldRanking = observer(({ champions }: { champions?: Champions }) => {
  const reward = rewardText(createStores().selfStore.glamourStarEntry);
  return (
    <View style={styles.block}>
      <EntryRow
        last
        title={translate('worldRanking')}
        onPress={() => openRanking(Ranking.Glamour, reward !== '')}
      >
        {reward !== '' && (
          <Text numberOfLines={1} style={styles.reward}>
            {reward}
          </Text>
        )}
      </EntryRow>
      <View style={styles.cards}>
        <ChampionCard
          label="glamRank"
          champion={champions?.girl}
          onPress={() => openRanking(Ranking.Glamour)}
        />
        <ChampionCard
          label="fortuneRank"
          champion={champions?.rich}
          onPress={() => openRanking(Ranking.Fortune)}
        />
      </View>
    </View>
  );
});

interface CardProps {
  label: TextKey;
  champion?: Champion;
  onPress: () => void;
}

const ChampionCard = safeObserver(({ label, champion, onPress }: CardProps) => (
  <Tap label={`${translate(label)} ${champion?.nickname ?? ''}`} style={styles.card} onPress={onPress}>
    <MemberPicture uri={champion?.avatar} thumb={config.imgSize.userAvatarSize_414_414} style={covering} />
    <Backdrop name="rankMask" width={width} height={height + 1} stretch />
    <LinearGradient colors={['#FFD74C', '#D48500']} {...sideways} style={styles.label}>
      <Text numberOfLines={1} style={styles.labelText}>
        {translate(label)}
      </Text>
    </LinearGradient>
    {champion && (
      <View style={styles.champion}>
        <Picture name="discover_king_crown" width={15 * W} height={14 * W} />
        <Text numberOfLines={1} style={styles.name}>
          {champion.nickname}
        </Text>
        <Picture name="new_gift_icon" width={9} height={9} />
        <Text numberOfLines={1} style={styles.amount}>
          {champion.amount}
        </Text>
      </View>
    )}
  </Tap>
));

const styles = StyleSheet.create({
  block: { marginTop: 8 * W },
  reward: { fontSize: 14 * W, color: colors.goldInk },
  cards: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 4 * W },
  card: { width, height, borderRadius: 4, overflow: 'hidden' },
  label: {
    ...centred,
    position: 'absolute',
    top: 11 * W,
    left: 0,
    minWidth: 45 * W,
    minHeight: 19 * W,
    paddingHorizontal: 6 * W,
    borderTopRightRadius: 4,
    borderBottomRightRadius: 4,
  },
  labelText: { fontSize: type.tiny, color: colors.words },
  champion: {
    ...row,
    position: 'absolute',
    left: 6 * W,
    right: 6 * W,
    bottom: 6 * W,
    minHeight: 19 * W,
    gap: 4 * W,
  },
  name: { flex: 1, fontSize: 14 * W, color: colors.nightWords },
  amount: { fontSize: type.tiny, color: colors.nightWords },
});
