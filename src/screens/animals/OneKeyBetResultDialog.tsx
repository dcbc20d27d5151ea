import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { Style, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { betPrice } from '../../models/games/animals';
import { AnimalIconRow } from './AnimalIconRow';
import { DigitImageNumber } from './DigitImageNumber';
import { GameCard } from './GameCard';

const card = Style.Constants.windowWidth - 32 * W;
const box = card - 20 * W;
const cell = (box - 30 * W) / 2;
const row = (cell * 42) / 213;

interface Props {
  data: string[];
  onBackCallBack: () => void;
}

/** Every bet that has just been placed at random. */
export function OneKeyBetResultDialog({ data, onBackCallBack }: Props) {
  const large = data.length > 6;
  const height = card * (large ? 966 / 1011 : 389 / 505) + 20 * W;
  const list = box * (large ? 284 / 475 : 185 / 475);
  return (
    <GameCard
      name={large ? 'oneKeyAnimalBigBg' : 'oneKeyAnimalSmallBg'}
      width={card}
      height={height}
      onClose={onBackCallBack}
    >
      <View style={styles.header}>
        <LocalPicture name="raffle_randomBets" />
        <View style={styles.line}>
          <LocalPicture name="raffle_placed" />
          <DigitImageNumber text={data.length} height={14 * W} />
          <LocalPicture name="raffle_betsFor" />
          <DigitImageNumber text={betPrice * data.length} height={14 * W} />
          <Picture name="diamond" width={14 * W} />
        </View>
      </View>
      <View style={[styles.box, { height: list }]}>
        <Backdrop stretch name={large ? 'animalListBigBg' : 'animalListSmallBg'} width={box} height={list} />
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.bets}>
          {data.map((bet, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same bet may have been placed twice
            <View key={index} style={styles.bet}>
              <Backdrop stretch name="animalListItemBg" width={cell} height={row} />
              <Text style={styles.number}>{index + 1}</Text>
              <AnimalIconRow data={bet} size={21 * W} />
            </View>
          ))}
        </ScrollView>
      </View>
      <Tap
        label={translate('gameRecord')}
        style={styles.details}
        onPress={() => {
          ui.open('GameRecordScreen');
          onBackCallBack();
        }}
      >
        <LocalPicture name="raffle_details" />
      </Tap>
    </GameCard>
  );
}

const styles = StyleSheet.create({
  header: { paddingTop: 15, paddingLeft: 20, gap: 5 * W },
  line: { flexDirection: 'row', alignItems: 'center', gap: 2 * W },
  box: { width: box, marginTop: 14, marginLeft: 10 * W, paddingVertical: 8 * W },
  bets: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 * W, paddingHorizontal: 11 * W },
  bet: { width: cell, height: row, flexDirection: 'row', alignItems: 'center', paddingLeft: 5 * W },
  number: { minWidth: 20 * W, fontSize: 13 * W, fontWeight: '700', textAlign: 'center', color: '#000' },
  details: { position: 'absolute', bottom: 16 * W, alignSelf: 'center' },
});
