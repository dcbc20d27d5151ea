import { StyleSheet, Text, View } from 'react-native';
import { colors, type } from '../../components/theme';

const most = 99;

/** At the corner of a picture: how many messages wait. */
export function UnreadBadge({ count }: { count: number }) {
  if (count <= 0) return null;
  const many = count > most;
  return (
    <View style={styles.disc}>
      <Text style={[styles.number, many && styles.dots]}>{many ? '...' : count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    top: -4,
    right: -6,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.danger,
  },
  number: { fontSize: type.tiny, fontWeight: '600', color: colors.nightWords },
  dots: { marginTop: -8, fontSize: 14 },
});
