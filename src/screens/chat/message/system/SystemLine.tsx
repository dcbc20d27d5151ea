import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { StyleSheet, Text, type TextProps, View } from 'react-native';
import { colors, Style, W } from '../../../../components/theme';
import { ChatBubble } from '../ChatBubble';
import { ChatItemFrame } from '../ChatItemFrame';
import type { ItemProps } from '../item';
import { flowing, type Line, type Look } from './line';

/** Words that can be touched, or chosen with the keyboard of a browser. */
function touched(press: Line['press']): TextProps {
  if (!press) return {};
  const forBrowsers = {
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      if (event.key !== 'Enter') return;
      event.stopPropagation();
      press();
    },
  };
  return { role: 'link', onPress: press, ...forBrowsers };
}

type Props = Pick<ItemProps, 'chatMsg' | 'position' | 'on'> & { line: Line };

/** A notice of one sentence: in the middle of the conversation, or as the words of whoever it is about. */
export function SystemLine({ line: { look = 'plain', pieces, press }, chatMsg, position, on }: Props) {
  const words = (
    <Text
      {...touched(press)}
      style={[styles.text, texts[look], look === 'bubble' && position === 'right' && styles.own]}
    >
      {flowing(pieces).map(({ text, tone, press }, at) => (
        <Text
          // biome-ignore lint/suspicious/noArrayIndexKey: pieces of one sentence never change places
          key={at}
          {...touched(press)}
          style={tone && (tone === 'strong' ? [styles.flat, strongs[look]] : styles[tone])}
        >
          {text}
        </Text>
      ))}
    </Text>
  );
  if (look === 'bubble')
    return (
      <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
        <ChatBubble position={position}>{words}</ChatBubble>
      </ChatItemFrame>
    );
  const shine = shines[look];
  if (!shine) return <View style={[styles.box, boxes[look]]}>{words}</View>;
  return (
    <LinearGradient {...shine} style={[styles.box, boxes[look]]}>
      {words}
    </LinearGradient>
  );
}

const { windowWidth } = Style.Constants;

const shines: { [Kind in Look]?: Pick<LinearGradientProps, 'colors' | 'start' | 'end'> } = {
  ribbon: { colors: ['#F5C339', '#D98F09'], start: { x: 0, y: 0 }, end: { x: 1, y: 0 } },
  worldRibbon: { colors: ['#F5C43A', '#D98F09'], start: { x: 0, y: 0 }, end: { x: 1, y: 1 } },
};

/** Light words on a light ground need an edge to be read. */
const edge = {
  textShadowColor: 'rgba(0,0,0,0.6)',
  textShadowOffset: { width: 0, height: 0.5 },
  textShadowRadius: 2,
} as const;

const boxes = StyleSheet.create({
  plain: { maxWidth: 0.672 * windowWidth, backgroundColor: '#CFCFCF' },
  game: { maxWidth: 0.672 * windowWidth, backgroundColor: colors.gold },
  ribbon: { maxWidth: 0.8 * windowWidth, borderRadius: 16 * W },
  pill: { maxWidth: 0.837 * windowWidth, borderRadius: 16 * W, backgroundColor: 'rgba(255,255,255,0.15)' },
  worldRibbon: { maxWidth: 0.837 * windowWidth, borderRadius: 16 * W },
  bubble: {},
});

const texts = StyleSheet.create({
  plain: { ...edge, fontSize: 14 * W, lineHeight: 20 * W, fontWeight: '500', color: colors.white },
  game: { ...edge, fontSize: 14 * W, lineHeight: 22 * W, color: colors.white },
  ribbon: { ...edge, paddingHorizontal: 14 * W, color: colors.white },
  pill: { paddingHorizontal: 14 * W, color: 'rgba(255,255,255,0.6)' },
  worldRibbon: { ...edge, paddingHorizontal: 14 * W, color: 'rgba(255,255,255,0.7)' },
  bubble: {
    maxWidth: 0.65 * windowWidth,
    paddingHorizontal: 14 * W,
    paddingVertical: 12 * W,
    fontSize: 15 * W,
    lineHeight: 21 * W,
    textAlign: 'left',
    color: '#454545',
  },
});

const strongs = StyleSheet.create({
  plain: { color: colors.inkSoft },
  game: { color: colors.inkSoft },
  ribbon: { color: colors.inkSoft },
  pill: { color: '#D3B138' },
  worldRibbon: { color: colors.inkSoft },
  bubble: { color: colors.gold },
});

const styles = StyleSheet.create({
  box: { alignSelf: 'center', borderRadius: 4 * W },
  text: {
    paddingHorizontal: 10 * W,
    paddingVertical: 6 * W,
    fontSize: 12 * W,
    lineHeight: 18 * W,
    textAlign: 'center',
  },
  own: { color: colors.white },
  /** Dark words need none. */
  flat: { textShadowColor: 'transparent' },
  gold: { color: colors.gold },
  title: { fontSize: 16 * W },
});
