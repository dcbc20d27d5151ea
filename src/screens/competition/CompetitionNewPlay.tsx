import { StyleSheet, Text, View } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import { Button } from '../../components/Button';
import { LocalPicture, Picture } from '../../components/Picture';
import { colors, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** Explains the final phase of the competition, in which the first place has to be defended. */
export const CompetitionNewPlay = ({ clickCallBack }: { clickCallBack: () => void }) => (
  <View style={styles.card}>
    <Backdrop name="newPlayBg" width={328 * W} height={425 * W} stretch />
    <View style={styles.title}>
      <LocalPicture name="newPlayTitle" />
    </View>
    <Text style={styles.text}>
      {translate('newPlayTop1')}
      <Text style={styles.strong}>{translate('newPlayTop2')}</Text>
      {translate('newPlayTop3')}
    </Text>
    <Picture name="newPlayTime" />
    <Text style={styles.text}>{translate('newPlayContent')}</Text>
    <Text style={styles.quiet}>{translate('newPlayBottom')}</Text>
    <Button text={translate('ChineseOk')} onPress={clickCallBack} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  card: {
    width: 328 * W,
    height: 425 * W,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: 24 * W,
    paddingHorizontal: 34 * W,
  },
  // The title is as high as the golden part of the card's picture.
  title: { height: 108 * W, justifyContent: 'center' },
  text: { fontSize: 14 * W, lineHeight: 22 * W, textAlign: 'center', color: colors.onGold },
  strong: { fontWeight: '700', color: colors.goldInk },
  quiet: { fontSize: type.fine, textAlign: 'center', color: colors.onGold },
  button: { alignSelf: 'stretch' },
});
