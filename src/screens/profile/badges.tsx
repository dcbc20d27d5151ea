import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Tap } from '../../components/Tap';
import { TranslateText } from '../../components/Texts';
import { colors, hairline, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';

const left = { x: 0, y: 0 };
const right = { x: 1, y: 0 };
const below = { x: 0, y: 1 };

const GoldTag = ({ text }: { text: string }) => (
  <LinearGradient colors={['#FFD74C', '#D48500']} start={left} end={right} style={styles.tag}>
    <Text style={styles.tagText}>{text}</Text>
  </LinearGradient>
);

export const VipTag = ({ vip }: { vip: number }) => <GoldTag text={`VIP${vip}`} />;

export const NewMemberTag = observer(() => <GoldTag text={translate('newPersion')} />);

/** The badge of members with a verification video. */
export const DualVideoBadge = ({ callback }: { callback: () => void }) => (
  <Tap onPress={callback}>
    <LinearGradient colors={['#443600', colors.night]} start={left} end={below} style={styles.verified}>
      <TranslateText tKey="dualVideoVerification" style={styles.verifiedText} />
    </LinearGradient>
  </Tap>
);

const styles = StyleSheet.create({
  tag: { paddingVertical: 2 * W, paddingHorizontal: 6 * W, borderRadius: 2 * W, overflow: 'hidden' },
  tagText: { fontSize: type.tiny, fontWeight: '600', color: '#2A2A2A' },
  verified: {
    paddingVertical: 3 * W,
    paddingHorizontal: 6 * W,
    borderRadius: 2 * W,
    borderWidth: hairline,
    borderColor: '#BF9801',
    overflow: 'hidden',
  },
  verifiedText: { fontSize: type.tiny, color: '#F8C81C' },
});
