import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { config } from '../../core/config';
import { inChinese } from '../../i18n/translate';
import { LocalPicture } from '../Picture';
import { Tap } from '../Tap';
import { W } from '../theme';
import { badgePlace } from './badgePlace';
import { MemberPicture } from './MemberPicture';
import { VipShortBadge } from './Tags';
import { type SomeUser, useUser } from './useUser';

interface Props {
  /** With only an id, the picture comes from what the app knows about that member. */
  user: SomeUser;
  size: number;
  square?: boolean;
  /** The member's role in the club, shown as a tag on the lower edge. */
  role?: 'owner' | 'secretary';
  /** The corner that holds the VIP grade. */
  vip?: 'left' | 'right';
  /** A thin light ring, for avatars that lie on pictures. */
  ring?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A member's profile picture, round or square. */
export const UserAvatar = observer((props: Props) => {
  const { size, square, role, vip, ring, onPress, onLongPress, style } = props;
  const user = useUser(props.user);
  const shape = { width: size, height: size, borderRadius: square ? 0 : size / 2 };
  const picture = (
    <MemberPicture
      uri={(user ?? props.user).avatar}
      thumb={size < 68 ? config.imgSize.userAvatarSize_100_100 : config.imgSize.userAvatarSize_138_138}
      style={[shape, ring && styles.ring]}
    />
  );
  const badge = vip && user?.vip !== undefined ? badgePlace(Math.round(size / W), user.vip, vip) : null;
  return (
    <View style={[styles.frame, { width: size, height: size }, style]}>
      {onPress || onLongPress ? (
        <Tap
          label={user?.nickname ?? props.user.nickname}
          onPress={onPress}
          onLongPress={onLongPress}
          style={shape}
        >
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

const tags = { owner: 'clubBanker', secretary: 'clubAdministrater' } as const;

/** The member's role: a word over the lower edge of the avatar; in Chinese, a character in its corner. */
const RoleTag = observer(({ role, size }: { role: keyof typeof tags; size: number }) => {
  const inCorner = inChinese();
  return (
    <View style={[styles.role, inCorner && styles.corner]} pointerEvents="none">
      <LocalPicture name={tags[role]} height={size * (inCorner ? 0.34 : 0.29)} />
    </View>
  );
});

const styles = StyleSheet.create({
  // The border that `style` may bring lies around the picture, which would otherwise cover half of it.
  frame: { boxSizing: 'content-box' },
  ring: { borderWidth: 1, borderColor: 'rgba(255,255,255,0.5)' },
  badge: { position: 'absolute', bottom: 0 },
  role: { position: 'absolute', left: -20, right: -20, bottom: -1, alignItems: 'center' },
  corner: { right: 0, alignItems: 'flex-end' },
});
