import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from '../../../components/Picture';
import { sideways } from '../../../components/theme';
import { chatConfig } from '../../../core/config';
import type { Position } from './item';

interface Props {
  position: Position;
  /** The sender's VIP grade. */
  vip?: number;
  /** Allows a golden bubble, which senders of a high VIP grade get. */
  isShowVipBubble?: boolean;
  /** True for stickers and animations, which have no coloured bubble around them. */
  gifType?: boolean;
  noTail?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const bubbleColors = { left: '#F3F3F3', right: '#454545' } as const;

const shine = ['#FFD74C', '#FFF37E', '#D48500'] as const;
const shines = { left: shine, right: [shine[2], shine[1], shine[0]] as const };

const tails = {
  left: { plain: 'chat_other_tail', gold: 'chat_other_tailVip' },
  right: { plain: 'chat_self_tail', gold: 'chat_self_tailVip' },
} as const;

/**
 * The bubble of a short message: light for others, dark for the member's own, golden for senders of a high
 * VIP grade.
 */
export function ChatBubble(props: Props) {
  const { position, vip = 0, isShowVipBubble, gifType, noTail, style, children } = props;
  if (gifType) return <View style={[styles.shape, style]}>{children}</View>;

  if (isShowVipBubble && vip >= chatConfig.vip)
    return (
      <View>
        {!noTail && <View style={[styles.corner, styles.gold, { [position]: 0 }]} />}
        <LinearGradient colors={shines[position]} {...sideways} style={[styles.shape, styles.rim, style]}>
          {children}
        </LinearGradient>
        {!noTail && (
          <View style={[styles.goldTail, { [position]: -0.5 }]}>
            <Picture name={tails[position].gold} width={7} height={11} />
          </View>
        )}
      </View>
    );

  return (
    <View>
      {!noTail && (
        <View style={[styles.corner, styles[position], { [position]: 0 }]}>
          <Picture
            name={tails[position].plain}
            width={9}
            height={12}
            style={[styles.tail, { [position]: -6 }]}
          />
        </View>
      )}
      <View style={[styles.shape, styles[position], style]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  shape: { borderRadius: 20, overflow: 'hidden' },
  left: { backgroundColor: bubbleColors.left },
  right: { backgroundColor: bubbleColors.right },
  rim: { padding: 1 },
  gold: { backgroundColor: shine[0] },
  /** Fills the bubble's rounded corner beside its tail. */
  corner: { position: 'absolute', top: 0, width: 20, height: 20 },
  tail: { position: 'absolute', top: 0 },
  goldTail: { position: 'absolute', top: -0.5 },
});
