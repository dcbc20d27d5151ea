import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { W } from '../theme';
import { PersonRow } from './PersonRow';
import { VipShortBadge } from './Tags';

export const rowHeight = 68;

/** A member, or a club, in a list from which something is chosen. */
export const MemberRow = (props: ComponentProps<typeof PersonRow>) => (
  <PersonRow plain tags={<VipShortBadge vip={props.user.vip ?? 0} />} style={styles.row} {...props} />
);

const styles = StyleSheet.create({
  row: { height: rowHeight, paddingVertical: 0, paddingRight: 36 * W },
});
