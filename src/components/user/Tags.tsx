import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { TranslateText } from '../Texts';
import { centred, colors, sideways, type, W } from '../theme';

interface VipProps {
  vip: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The badge of a VIP grade. Renders nothing for members without one. */
const Badge = ({ text, vip, style, textStyle }: VipProps & { text: string }) =>
  vip > 0 && (
    <View style={[styles.pill, style]}>
      <Text numberOfLines={1} style={[styles.vip, textStyle]}>
        {text + vip}
      </Text>
    </View>
  );

/** The VIP badge beside a name, such as "VIP12". */
export const VipBadge = (props: VipProps) => <Badge text="VIP" {...props} />;

/** The shorter VIP badge on a picture, such as "V12". */
export const VipShortBadge = ({ style, ...props }: VipProps) => (
  <Badge text="V" {...props} style={[styles.short, style]} />
);

const Shine = ({ to, style, children }: { to: string; style: StyleProp<ViewStyle>; children: ReactNode }) => (
  <LinearGradient colors={['#FFF37E', to]} {...sideways} style={[styles.tag, style]}>
    {children}
  </LinearGradient>
);

/** The tag of a new item in a list. */
export const NewTag = () => (
  <Shine to="#F8A51C" style={styles.newThing}>
    <Text style={styles.tagText}>NEW</Text>
  </Shine>
);

export const NewUserTag = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <Shine to="#FFDB08" style={[styles.newUser, style]}>
    <TranslateText tKey="newPersion" numberOfLines={1} style={styles.tagText} />
  </Shine>
);

const styles = StyleSheet.create({
  pill: { ...centred, height: 16, paddingHorizontal: 6, borderRadius: 8, backgroundColor: colors.goldFill },
  short: { height: 18, borderRadius: 9, borderWidth: 1, borderColor: colors.nightWords },
  vip: { fontSize: type.tiny, fontWeight: '600', color: colors.nightWords },
  tag: { ...centred, borderRadius: 3 * W },
  newThing: { width: Math.ceil(34 * W), minHeight: 17 * W },
  newUser: { minHeight: 16 * W, paddingHorizontal: 5 * W },
  tagText: { fontSize: type.tiny, fontWeight: '600', color: colors.words },
});
