import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { StyleSheet, Text, type TextProps, View } from 'react-native';
import { colors, Style, type, W } from '../../../../components/theme';
import { flowing, type Line, type Look } from '../../../../services/chat/display/notices/line';
import { ChatBubble } from '../ChatBubble';
import { ChatItemFrame } from '../ChatItemFrame';
import type { ItemProps } from '../item';

/** The props that make a text pressable, in browsers also by keyboard. */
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

/**
 * A system message of one sentence: centred in the conversation, or in a bubble of the member whom it is
 * about.
 */
export function SystemLine({ line: { look = 'plain', pieces, press }, chatMsg, position, on }: Props) {
  const isOwn = look === 'bubble' && position === 'right';
  const strong = isOwn ? styles.ownStrong : strongs[look];
  const words = (
    <Text {...touched(press)} style={[styles.text, texts[look], isOwn && styles.own]}>
      {flowing(pieces).map(({ text, tone, press }, at) => (
        <Text
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a sentence keep their order
          key={at}
          {...touched(press)}
          style={tone && (tone === 'strong' ? strong : styles[tone])}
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

const boxes = StyleSheet.create({
  plain: { maxWidth: 0.672 * windowWidth, backgroundColor: '#CFCFCF' },
  game: { maxWidth: 0.672 * windowWidth, backgroundColor: colors.gold },
  ribbon: { maxWidth: 0.8 * windowWidth, borderRadius: 16 * W },
  pill: { maxWidth: 0.837 * windowWidth, borderRadius: 16 * W, backgroundColor: 'rgba(255,255,255,0.15)' },
  worldRibbon: { maxWidth: 0.837 * windowWidth, borderRadius: 16 * W },
  bubble: {},
});

/** The text styles of system messages: grey and golden backgrounds need dark text. */
const texts = StyleSheet.create({
  plain: { fontSize: 14 * W, lineHeight: 20 * W, color: colors.softWords },
  game: { fontSize: 14 * W, lineHeight: 22 * W, color: colors.onGold },
  ribbon: { paddingHorizontal: 14 * W, color: colors.onGold },
  pill: { paddingHorizontal: 14 * W, color: 'rgba(255,255,255,0.6)' },
  worldRibbon: { paddingHorizontal: 14 * W, color: colors.onGold },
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

const dark = { fontWeight: '600', color: colors.words } as const;

const strongs = StyleSheet.create({
  plain: dark,
  game: dark,
  ribbon: dark,
  pill: { color: '#D3B138' },
  worldRibbon: dark,
  bubble: { color: colors.goldInk },
});

const styles = StyleSheet.create({
  box: { alignSelf: 'center', borderRadius: 4 * W },
  text: {
    paddingHorizontal: 10 * W,
    paddingVertical: 6 * W,
    fontSize: type.fine,
    lineHeight: 18 * W,
    textAlign: 'center',
  },
  own: { color: colors.nightWords },
  ownStrong: { color: colors.gold },
  gold: { fontWeight: '600', color: colors.onGoldPale },
  title: { fontSize: 16 * W, fontWeight: '600' },
});
