import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Pager } from '../../../components/Pager';
import { W } from '../../../components/theme';
import { PartyTabBar } from './PartyTabBar';

interface Props {
  titles: [string, string];
  pages: [ReactNode, ReactNode];
  index: 0 | 1;
  onIndex: (index: 0 | 1) => void;
  dark?: boolean;
  left?: ReactNode;
  right?: ReactNode;
  badge?: ReactNode;
  /** Of one title, in design points. */
  titleWidth?: number;
}

/** Two pages side by side below their titles. */
export function TwoTabs({ pages, index, onIndex, titleWidth = 100, ...bar }: Props) {
  const [position] = useState(() => new Animated.Value(index));
  return (
    <View style={styles.page}>
      <PartyTabBar {...bar} width={titleWidth * W} index={index} onIndex={onIndex} position={position} />
      <Pager pages={pages} index={index} onIndex={(at) => onIndex(at ? 1 : 0)} position={position} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
