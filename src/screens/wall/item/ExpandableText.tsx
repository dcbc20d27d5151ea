import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../../components/Tap';
import { colors, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { firstCharacters } from '../../../utils/emoji/emoji';
import { WallActionWrap } from './WallActionWrap';
import { useTranslation, WallTranslationView, wordActions } from './WallTranslationView';

const short = 150;

/** The text of a post, shortened if it is long. A long press offers to copy or translate it. */
export const ExpandableText = observer(({ context }: { context: string }) => {
  const [isFull, setIsFull] = useState(false);
  const translation = useTranslation(context);
  const isLong = context.length > short;
  const show = () => {
    setIsFull(true);
    translation.show();
  };
  return (
    <View style={styles.box}>
      <WallActionWrap menu={() => wordActions(context, { ...translation, show })}>
        <Text style={styles.text}>
          {isLong && !isFull ? `${firstCharacters(context, short)}...` : context}
        </Text>
      </WallActionWrap>
      {isLong && (
        <Tap onPress={() => setIsFull(!isFull)} style={styles.toggle}>
          <Text style={styles.gold}>{translate(isFull ? 'packUp' : 'fullText')}</Text>
        </Tap>
      )}
      <WallTranslationView translation={translation} textStyle={styles.text} />
    </View>
  );
});

const styles = StyleSheet.create({
  box: { marginTop: 10 * W, rowGap: 4 * W },
  text: { fontSize: 17 * W, lineHeight: 24 * W, color: colors.nightWords },
  toggle: { alignSelf: 'flex-start' },
  gold: { fontSize: type.fine, lineHeight: 18 * W, color: colors.gold },
});
