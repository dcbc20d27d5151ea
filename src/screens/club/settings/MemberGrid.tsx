import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { centred, circle, colors, Style, type, W } from '../../../components/theme';
import { AwaitedUser } from '../../../components/user/AwaitedUser';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubUser } from '../../../models/club';
import { ClubUtil } from '../../../services/club/ClubUtil';
import { openHomePage } from '../../../services/user/openHomePage';

/** A number stands for a member who hasn't loaded yet. */
export type Tile = ClubUser | 'invite' | 'remove' | number;

const side = 16 * W;
const width = (Style.Constants.scrolledWidth - 2 * side) / 5;
const size = 48 * W;

/**
 * A tile in the grid of a club's members: a member, or one of the buttons with which managers add and remove
 * members.
 */
export const MemberTile = observer(({ tile, clubId }: { tile: Tile; clubId: string }) => {
  if (typeof tile === 'object')
    return (
      <View style={styles.tile}>
        <UserAvatar
          user={tile}
          size={size}
          role={ClubUtil.changeAvatarTypeByMemberType(tile.type)}
          onPress={() => openHomePage(tile.id)}
        />
        <Text numberOfLines={1} style={styles.name}>
          {tile.nickname}
        </Text>
      </View>
    );
  if (typeof tile === 'number')
    return (
      <View style={styles.tile}>
        <AwaitedUser size={size} nameStyle={styles.name} />
      </View>
    );
  const invites = tile === 'invite';
  return (
    <View style={styles.tile}>
      <Tap
        label={translate(invites ? 'inviteMember' : 'memberManage').trim()}
        onPress={() =>
          invites ? ui.open('ClubInvitingMembers', { clubId }) : ui.open('ClubMemberManagement', { clubId })
        }
        style={styles.round}
      >
        <Picture name={invites ? 'icon_club_add' : 'icon_club_minus'} size={18 * W} />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  tile: { width, alignItems: 'center', rowGap: 6 * W, paddingVertical: 8 * W },
  // With a fixed height: Chinese names would be higher than others, and than the bar before them.
  name: { maxWidth: width - 8 * W, fontSize: type.fine, lineHeight: 16 * W, color: colors.softWords },
  round: {
    ...circle(size),
    ...centred,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.softWords,
  },
});
