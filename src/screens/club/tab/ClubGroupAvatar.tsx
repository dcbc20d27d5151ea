import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from '../../../components/Picture';
import { colors, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { createStores } from '../../../core/registry';

const whole = 50 * W;
const small = (whole - 4) / 3;
const big = small * 2 + 1;

const Slot = ({ id, size }: { id?: string; size: number }) =>
  id ? <UserAvatar square user={{ id }} size={size} /> : <Picture name="placeholderImage" size={size} />;

/** Six members make the picture of their club: the owner large, the others around. */
export const ClubGroupAvatar = ({ ids, style }: { ids: string[]; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.square, style]} aria-hidden>
    <View style={styles.row}>
      <View style={styles.owner}>
        <Slot id={ids[0]} size={big} />
      </View>
      <View style={styles.column}>
        <Slot id={ids[1]} size={small} />
        <Slot id={ids[2]} size={small} />
      </View>
    </View>
    <View style={styles.row}>
      <Slot id={ids[3]} size={small} />
      <Slot id={ids[4]} size={small} />
      <Slot id={ids[5]} size={small} />
    </View>
  </View>
);

/** The picture of a club in the club list. The member's own club has a golden frame with a crown. */
export const ClubListAvatar = observer(({ isSelf, clubId }: { isSelf: boolean; clubId: string }) => {
  const avatar = <ClubGroupAvatar ids={createStores().selfStore.getClubAvatar(clubId)} />;
  if (!isSelf) return avatar;
  return (
    <View style={styles.framed}>
      {avatar}
      <View style={styles.frame} pointerEvents="none">
        <Picture name="club_avatar_border" width={whole} height={(whole * 58) / 49} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  square: {
    width: whole,
    height: whole,
    padding: 1,
    rowGap: 1,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: colors.line,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { rowGap: 1 },
  owner: { borderRadius: W, overflow: 'hidden' },
  framed: { width: whole, height: whole },
  frame: { position: 'absolute', left: 0, bottom: 0 },
});
