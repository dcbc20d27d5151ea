import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TabBar } from '../../../components/controls/TabBar';
import { useAnimatedValue } from '../../../components/motion';
import { Pager } from '../../../components/Pager';
import { centred, W } from '../../../components/theme';

interface Props {
  titles: [string, string];
  pages: [ReactNode, ReactNode];
  index: 0 | 1;
  onIndex: (index: 0 | 1) => void;
  dark?: boolean;
  /** Buttons at the left and right end of the tab bar. */
  left?: ReactNode;
  right?: ReactNode;
  /** A badge beside the title of the second tab. */
  badge?: ReactNode;
  /** The width of a tab's title in a window that is 375 points wide. It grows with the window. */
  titleWidth?: number;
}

/** Two pages with a tab bar above them. */
export function TwoTabs({
  titles,
  pages,
  index,
  onIndex,
  dark,
  left,
  right,
  badge,
  titleWidth = 100,
}: Props) {
  const position = useAnimatedValue(index);
  const turn = (at: number) => onIndex(at ? 1 : 0);
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <View style={[styles.side, styles.left]}>{left}</View>
        <TabBar
          dark={dark}
          position={position}
          tabs={titles.map((title, at) => ({ text: title.trim(), badge: at === 1 && badge }))}
          active={index}
          onChange={turn}
          width={titleWidth * W}
          line={50 * W}
        />
        <View style={[styles.side, styles.right]}>{right}</View>
      </View>
      <Pager pages={pages} index={index} onIndex={turn} position={position} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { ...centred, height: 54 * W },
  side: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  left: { left: 16 * W },
  right: { right: 16 * W },
});
