import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { shareEntry } from '../shareEntry';

const ways = [
  { to: 'chat', text: 'shareToWeChatFriend', icon: 'icon_share_friend' },
  { to: 'timeline', text: 'shareToMoments', icon: 'icon_share_circle' },
] as const;

/** The ways to share an entry with friends outside the app, who can like it too. */
export const ShareSheet = observer(({ close }: { close: () => void }) => {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.sheet, { paddingBottom: bottom + 20 * W }]}>
      {ways.map(({ to, text, icon }) => (
        <Tap
          key={to}
          style={styles.way}
          onPress={() => {
            close();
            shareEntry(to);
          }}
        >
          <Picture name={icon} size={48 * W} />
          <Text style={styles.text}>{translate(text)}</Text>
        </Tap>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  sheet: {
    flexDirection: 'row',
    paddingTop: 24 * W,
    paddingHorizontal: 16 * W,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: colors.page,
  },
  way: { flex: 1, alignItems: 'center', rowGap: 10 * W },
  text: { fontSize: 13 * W, textAlign: 'center', color: colors.words },
});
