import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from '../../../components/Picture';
import { colors, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { createStores } from '../../../core/registry';

const whole = 50 * W;
const small = (whole - 4) / 3;
const big = small * 2 + 1;

/** A member in the picture. `null`: the club has fewer members; `undefined`: the club is still loading. */
const Slot = ({ id, size }: { id: string | null | undefined; size: number }) =>
  id === null ? (
    <Picture name="placeholderImage" size={size} />
  ) : (
    <UserAvatar square user={{ id: id ?? '' }} size={size} />
  );

interface Props {
  /** `undefined` until the club has been loaded. */
  ids: string[] | undefined;
  style?: StyleProp<ViewStyle>;
}

/** Six members make the picture of their club: the owner large, the others around. */
export const ClubGroupAvatar = ({ ids, style }: Props) => {
  const idAt = (place: number) => ids && (ids[place] ?? null);
  return (
    <View style={[styles.square, style]} aria-hidden>
      <View style={styles.row}>
        <View style={styles.owner}>
          <Slot id={idAt(0)} size={big} />
        </View>
        <View style={styles.column}>
          <Slot id={idAt(1)} size={small} />
          <Slot id={idAt(2)} size={small} />
        </View>
      </View>
      <View style={styles.row}>
        <Slot id={idAt(3)} size={small} />
        <Slot id={idAt(4)} size={small} />
        <Slot id={idAt(5)} size={small} />
      </View>
    </View>
  );
};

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
