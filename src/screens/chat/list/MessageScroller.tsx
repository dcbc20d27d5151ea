import { useImperativeHandle, useMemo, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { W } from '../../../components/theme';
import type { ScrollerProps } from './scroller';

const holdPlace = { minIndexForVisible: 0, autoscrollToTopThreshold: 100 };

/** The message list on phones: an inverted list, whose first row is the newest message. */
export function MessageScroller<Row extends { id: string }>({
  rows,
  draw,
  ref,
  ...props
}: ScrollerProps<Row>) {
  const list = useRef<FlatList<Row>>(null);
  const newestFirst = useMemo(() => rows.toReversed(), [rows]);
  useImperativeHandle(ref, () => ({
    toNewest: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
    toOldest: () => list.current?.scrollToEnd({ animated: true }),
  }));
  return (
    <FlatList
      ref={list}
      inverted
      role="list"
      aria-label={props.label}
      data={newestFirst}
      renderItem={({ item }) => draw(item)}
      keyExtractor={({ id }) => id}
      initialNumToRender={20}
      maxToRenderPerBatch={10}
      removeClippedSubviews
      maintainVisibleContentPosition={holdPlace}
      onEndReached={props.onOlder}
      onEndReachedThreshold={props.within}
      scrollEnabled={!props.locked}
      keyboardShouldPersistTaps="always"
      alwaysBounceVertical={false}
      overScrollMode="never"
      ListFooterComponent={props.header}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 0 }, content: { paddingVertical: 10 * W } });
