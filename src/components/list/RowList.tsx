import { type ReactElement, useCallback } from 'react';
import { FlatList, type FlatListProps, type ListRenderItem } from 'react-native';
import { ErrorBoundary } from '../ErrorBoundary';
import { RowCell } from './RowCell';

/** Calls `make` inside the error boundary, which then catches what it throws. */
const MadeRow = ({ make }: { make: () => ReactElement | null }) => make();

/** One row of a list that a page renders itself. A row that throws is left out. */
export const safeRow = (item: unknown, key: string | number, make: () => ReactElement | null) => (
  <ErrorBoundary key={key} item={item}>
    <MadeRow make={make} />
  </ErrorBoundary>
);

/** React Native's `FlatList`, in which a row that throws is left out and the others stay. */
export function RowList<Row>({ renderItem, keyExtractor, ...props }: FlatListProps<Row>) {
  const draw: ListRenderItem<Row> = useCallback(
    (info) => safeRow(info.item, 'row', () => renderItem?.(info) as ReactElement | null),
    [renderItem],
  );
  const keyOf = (item: Row, index: number) => {
    try {
      return keyExtractor?.(item, index) ?? String(index);
    } catch {
      return `odd ${index}`;
    }
  };
  return <FlatList {...props} CellRendererComponent={RowCell} renderItem={draw} keyExtractor={keyOf} />;
}
