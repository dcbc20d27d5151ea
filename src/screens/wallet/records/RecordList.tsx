import type { ComponentType, ReactElement } from 'react';
import { StyleSheet, Text } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import type { Paged } from '../../../components/list/Paged';
import { PagedListView } from '../../../components/list/PagedListView';
import { NightCard } from '../../../components/NightCard';
import { Picture } from '../../../components/Picture';
import type { HeaderButton } from '../../../components/screen/Header';
import { Screen } from '../../../components/screen/Screen';
import { colors, lineBelow, row, type, W } from '../../../components/theme';
import { whenKnown } from '../../../components/whenKnown';

interface Props<Record extends object> {
  title: string;
  right?: HeaderButton;
  /** The total of all rows, shown above them. */
  total?: { name: string; sum: string | number | undefined };
  paged: Paged<Record>;
  Row: ComponentType<{ item: Record; index: number }>;
  empty: string;
  icon?: EmptyListIconType;
}

/** A page that lists records, with their total above. */
export function RecordList<Record extends object>(props: Props<Record>): ReactElement {
  const { title, right, total, paged, Row, empty, icon = EmptyListIconType.People } = props;
  return (
    <Screen title={title} right={right ?? null}>
      <PagedListView
        loads
        paged={paged}
        Row={Row}
        ListHeaderComponent={total && <Total {...total} />}
        empty={<EmptyList type={icon} text={empty} />}
      />
    </Screen>
  );
}

const Total = ({ name, sum }: NonNullable<Props<object>['total']>) => (
  <NightCard style={styles.total}>
    <Text style={styles.name}>{name}</Text>
    <Text style={styles.sum}>{whenKnown(sum)}</Text>
  </NightCard>
);

export const PacketPicture = () => <Picture name="newRedPacket" size={40 * W} />;

export const recordStyles = StyleSheet.create({
  row: { ...row, ...lineBelow, gap: 12 * W, minHeight: 72 * W, marginHorizontal: 16 * W },
  middle: { flex: 1, gap: 4 * W },
  line: { ...row, gap: 6 * W },
  text: { fontSize: type.body, color: colors.words },
  small: { fontSize: type.small, color: colors.softWords },
});

const styles = StyleSheet.create({
  total: { marginTop: 8 * W, padding: 16 * W },
  name: { fontSize: type.small, color: colors.nightSoftWords },
  sum: { marginTop: 4 * W, fontSize: 30 * W, fontWeight: '700', color: colors.goldLight },
});
