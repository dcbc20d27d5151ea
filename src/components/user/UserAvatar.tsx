import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { config } from '../../core/config';
import { inChinese } from '../../i18n/translate';
import { LocalPicture } from '../Picture';
import { RemotePicture } from '../RemotePicture';
import { Tap } from '../Tap';
import { colors } from '../theme';
import { badgePlace } from './badgePlace';
import { VipShortBadge } from './Tags';
import { type SomeUser, useUser } from './useUser';

interface Props {
  /** With no more than an id, the picture comes from what the app knows of that member. */
  user: SomeUser;
  size: number;
  square?: boolean;
  /** What the member is in the club: a tag on the lower edge. */
  role?: 'owner' | 'secretary';
  /** The corner that holds the VIP grade. */
  vip?: 'left' | 'right';
  /** A thin light ring, for pictures on pictures. */
  ring?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A member's picture, wherever it stands. */
export const UserAvatar = observer((props: Props) => {
  const { size, square, role, vip, ring, onPress, onLongPress, style } = props;
  const user = useUser(props.user);
  const shape = { width: size, height: size, borderRadius: square ? 0 : size / 2 };
  const picture = (
    <RemotePicture
      uri={user?.avatar}
      thumb={size < 68 ? config.imgSize.userAvatarSize_100_100 : config.imgSize.userAvatarSize_138_138}
      style={[styles.picture, shape, ring && styles.ring]}
    />
  );
  const badge = vip && user?.vip !== undefined ? badgePlace(size, user.vip, vip) : null;
  return (
    <View style={[{ width: size, height: size }, style]}>
      {onPress || onLongPress ? (
        <Tap label={user?.nickname} onPress={onPress} onLongPress={onLongPress} style={shape}>
          {picture}
        </Tap>
      ) : (
        picture
      )}
      {role && <RoleTag role={role} size={size} />}
      {badge && user && (
        <View style={[styles.badge, badge.at]} pointerEvents="none">
          <VipShortBadge vip={user.vip} style={badge.box} textStyle={badge.text} />
        </View>
      )}
    </View>
  );
});

const tags = {
  owner: { name: 'clubBanker', width: 46 },
  secretary: { name: 'clubAdministrater', width: 63 },
} as const;

/** English words stand in a bar below the middle, the Chinese sign in a disc at the corner. */
const RoleTag = observer(({ role, size }: { role: keyof typeof tags; size: number }) => {
  const unit = size / 66;
  const { name, width } = tags[role];
  return inChinese() ? (
    <View style={styles.corner} pointerEvents="none">
      <LocalPicture name={name} width={22 * unit} height={22 * unit} />
    </View>
  ) : (
    <View style={[styles.bar, { bottom: -unit }]} pointerEvents="none">
      <LocalPicture name={name} width={width * unit} height={19 * unit} />
    </View>
  );
});

const styles = StyleSheet.create({
  picture: { backgroundColor: colors.slate, overflow: 'hidden' },
  ring: { borderWidth: 1, borderColor: 'rgba(255,255,255,0.5)' },
  badge: { position: 'absolute', bottom: 0 },
  corner: { position: 'absolute', right: 0, bottom: 0 },
  bar: { position: 'absolute', left: -20, right: -20, alignItems: 'center' },
});
