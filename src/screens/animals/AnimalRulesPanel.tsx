import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { LocalPicture } from '../../components/Picture';
import { Style, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { withOwnTime } from '../../utils/time/ownTime';
import { GameCard } from './GameCard';

const width = Style.Constants.windowWidth - 19;
const height = (1399 * width) / 1068;

const chapters = [
  ['raffleHow', 'raffleHowText'],
  ['rafflePrizes', 'rafflePrizesText'],
  ['raffleNotes', 'raffleNotesText'],
] as const;

/** The rules and prizes of the animal game. */
export const AnimalRulesPanel = ({ callback }: { callback: () => void }) => (
  <GameCard name="animal_rules" width={width} height={height} onClose={callback}>
    <LocalPicture name="raffle_rules" style={styles.heading} />
    <ScrollView style={styles.paper} contentContainerStyle={styles.text}>
      {chapters.map(([title, text]) => (
        <Fragment key={title}>
          <Text style={styles.title}>{translate(title)}</Text>
          <Text style={styles.lines}>{withOwnTime(translate(text))}</Text>
        </Fragment>
      ))}
    </ScrollView>
  </GameCard>
);

const styles = StyleSheet.create({
  heading: { alignSelf: 'center', marginTop: 14 * W },
  paper: { marginTop: 12 * W, marginBottom: 54 * W, marginHorizontal: 20 * W },
  text: { paddingHorizontal: 14 * W, paddingBottom: 10 * W },
  title: { marginTop: 7 * W, marginBottom: 2 * W, fontSize: 13 * W, fontWeight: '700', color: '#252525' },
  lines: { fontSize: type.fine, lineHeight: 17 * W, color: '#252525' },
});
