import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** After the end, the first place has to be defended. */
export const CompetitionNewPlay = ({ clickCallBack }: { clickCallBack: () => void }) => (
  <View style={styles.card}>
    <View style={StyleSheet.absoluteFill}>
      <Picture name="newPlayBg" width={328 * W} height={425 * W} resizeMode="stretch" />
    </View>
    <Picture name="newPlayTitle" />
    <Text style={styles.text}>
      {translate('newPlayTop1')}
      <Text style={styles.strong}>{translate('newPlayTop2')}</Text>
      {translate('newPlayTop3')}
    </Text>
    <Picture name="newPlayTime" />
    <Text style={styles.text}>{translate('newPlayContent')}</Text>
    <Text style={styles.quiet}>{translate('newPlayBottom')}</Text>
    <Tap onPress={clickCallBack} style={styles.button}>
      <Text style={styles.buttonText}>{translate('ChineseOk')}</Text>
    </Tap>
  </View>
);

const styles = StyleSheet.create({
  card: {
    width: 328 * W,
    height: 425 * W,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 28 * W,
    paddingHorizontal: 34 * W,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.coal,
  },
  text: { fontSize: 15 * W, lineHeight: 23 * W, textAlign: 'center', color: colors.white },
  strong: { fontWeight: '700', color: colors.goldLight },
  quiet: { fontSize: 12 * W, color: 'rgba(255,255,255,0.4)' },
  button: {
    width: 258 * W,
    height: 48 * W,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  buttonText: { fontSize: 16 * W, color: colors.gold },
});
