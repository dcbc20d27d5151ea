import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, row, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';

const CompetitionLikeBundle = [10, 99, 520, 1314];

interface Props {
  /** The member who gets the likes. */
  name: string | undefined;
  quiet: boolean;
  onQuiet: (quiet: boolean) => void;
  onChoose: (likes: number) => void;
}

/** The choice of how many likes to give, and whether the likes count for the ranking. */
export function LikeMenu({ name, quiet: before, onQuiet, onChoose }: Props) {
  const [quiet, setQuiet] = useState(before);
  const toggle = () => {
    setQuiet(!quiet);
    onQuiet(!quiet);
  };
  return (
    <View style={styles.menu}>
      {!!name && (
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      )}
      <View style={styles.amounts}>
        {CompetitionLikeBundle.map((likes) => (
          <Tap
            key={likes}
            label={`${translate('like')} ${likes}`}
            onPress={() => onChoose(likes)}
            style={styles.amount}
          >
            <Text style={styles.number}>{likes}</Text>
            <Picture name="gold_heart" width={18 * W} />
          </Tap>
        ))}
      </View>
      <Tap role="checkbox" aria-checked={quiet} onPress={toggle} style={styles.quiet}>
        <Picture name={quiet ? 'ic_check' : 'ic_unCheck'} size={14 * W} />
        <Text style={styles.note}>{translate('likeQuietly')}</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  menu: { width: 300 * W, padding: 8 * W, rowGap: 4 * W },
  name: { fontSize: type.small, textAlign: 'center', color: colors.words },
  amounts: { flexDirection: 'row', columnGap: 6 * W },
  amount: {
    ...row,
    flex: 1,
    height: 44,
    justifyContent: 'center',
    columnGap: 4 * W,
    borderRadius: 6,
    backgroundColor: colors.card,
  },
  number: { fontSize: 15 * W, fontWeight: '700', color: colors.goldInk },
  quiet: { ...row, minHeight: 32, columnGap: 6 * W },
  note: { fontSize: type.fine, color: colors.softWords },
});
