import { useRef } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { colors, type, W } from '../../../components/theme';

/** The log scrolls to new lines while the reader is less than this many points from the end. */
const near = 20;

/** A long text that can be copied. */
export const LogText = ({ title, text }: { title: string; text: string }) => (
  <Screen title={title}>
    <ScrollView contentContainerStyle={styles.page}>
      <Text selectable style={styles.text}>
        {text}
      </Text>
    </ScrollView>
  </Screen>
);

interface Props {
  title: string;
  /** The log's lines, the newest first. */
  lines: readonly string[];
  onClear: () => void;
}

/** Shows log lines, oldest first. It scrolls to new lines only if the reader is at the end. */
export function LiveLog({ title, lines, onClear }: Props) {
  const scroller = useRef<ScrollView>(null);
  const view = useRef({ height: 0, offset: 0, content: 0 });
  return (
    <Screen title={title} right={{ text: '清空', onPress: onClear }}>
      <ScrollView
        ref={scroller}
        contentContainerStyle={styles.page}
        scrollEventThrottle={16}
        onLayout={({ nativeEvent }) => {
          view.current.height = nativeEvent.layout.height;
        }}
        onScroll={({ nativeEvent }) => {
          view.current.offset = nativeEvent.contentOffset.y;
        }}
        onContentSizeChange={(_, content) => {
          const { height, offset, content: before } = view.current;
          if (height + offset > before - near) scroller.current?.scrollToEnd();
          view.current.content = content;
        }}
      >
        <Text selectable style={styles.text}>
          {[...lines].reverse().join('\n\n')}
        </Text>
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 * W },
  text: { fontSize: type.small, lineHeight: 20 * W, color: colors.words },
});
