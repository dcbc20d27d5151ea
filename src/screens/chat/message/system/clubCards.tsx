import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { colors, row, Style, W } from '../../../../components/theme';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import type { CardProps, Cards } from './item';

const width = Style.Constants.scrolledWidth - 32 * W;
const height = (width * 116) / 360;

/** What the club's members won in a draw. The texts are placed to fit the background picture. */
const ClubRaffle = observer(({ data, on }: CardProps) => {
  const { prize_diamond, handicap_id, club_id } = data;
  return (
    <Tap
      rest={1000}
      onPress={() => on.showClubAnimalDialog?.(handicap_id, club_id)}
      style={[styles.card, { width, height }]}
    >
      <Picture name="animalMsgItemBg" width={width} height={height} style={styles.ground} />
      <Text numberOfLines={1} style={styles.prize}>
        {`${translate('memberClubPrizewinning')}  +${prize_diamond ?? ''}`}
      </Text>
      <View style={styles.more}>
        <Text style={styles.moreText}>{translate('clubAnimalGameDetial')}</Text>
        <Picture name="arrow_right_grey_icon" size={12 * W} tint={colors.nightWords} />
      </View>
    </Tap>
  );
});

export const clubCards = { [Notice.ClubAnimalGameDailyReport]: ClubRaffle } satisfies Cards;

const middleAt = (part: number, lineHeight: number) => (height * part) / 116 - lineHeight / 2;

const styles = StyleSheet.create({
  card: { alignSelf: 'center', alignItems: 'center' },
  ground: { position: 'absolute' },
  prize: {
    position: 'absolute',
    top: middleAt(55, 24 * W),
    maxWidth: '80%',
    fontSize: 17 * W,
    lineHeight: 24 * W,
    fontWeight: '600',
    color: '#461E00',
  },
  more: {
    ...row,
    position: 'absolute',
    top: middleAt(92, 22 * W),
    height: 22 * W,
    paddingHorizontal: 12 * W,
    borderRadius: 11 * W,
    backgroundColor: 'rgba(70,30,0,0.6)',
    columnGap: 4 * W,
  },
  moreText: { fontSize: 14 * W, lineHeight: 20 * W, color: colors.nightWords },
});
