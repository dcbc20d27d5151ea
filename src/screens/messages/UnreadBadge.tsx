import { StyleSheet, Text } from 'react-native';
import { CountBadge } from '../../components/Badge';
import { colors } from '../../components/theme';

/** The number of unread messages, at the corner of a picture. */
export const UnreadBadge = ({ count }: { count: number }) => (
  <CountBadge count={count} more={<Text style={styles.dots}>...</Text>} corner={[-4, -6]} />
);

const styles = StyleSheet.create({
  dots: { marginTop: -8, fontSize: 14, fontWeight: '600', color: colors.nightWords },
});
