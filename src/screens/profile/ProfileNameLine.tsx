import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '../../components/Tap';
import { colors, row, W } from '../../components/theme';
import { factsOf } from '../../components/user/facts';
import type { UserInfo } from '../../models/user';
import type { Anchor } from '../../platform/window/types';
import { isMe } from '../../services/user/isMe';
import { DualVideoBadge, NewMemberTag, VipTag } from './badges';
import { badgesOf } from './badgesOf';

interface Props {
  user: Partial<UserInfo>;
  /** Called when the VIP badge is touched. Gets the row of badges, as the anchor for a bubble. */
  vipPress: (badges: Anchor | null) => void;
  /**
   * Called when the badge of the verification video is touched. Gets the row of badges, as the anchor for a
   * bubble.
   */
  certifyVideoPress: (badges: Anchor | null) => void;
}

/** The name at the top of a member's page, with badges and a line of details. */
export const ProfileNameLine = observer((props: Props) => {
  const { user, vipPress, certifyVideoPress } = props;
  const badges = useRef<View>(null);
  const { isNew, vip, isVerified } = badgesOf(user, isMe(user.id));
  const facts = factsOf(user);
  return (
    <View style={styles.column}>
      <Text role="heading" numberOfLines={1} style={styles.name}>
        {user.nickname}
      </Text>
      {(isNew || vip > 0 || isVerified) && (
        <View ref={badges} style={styles.badges}>
          {isNew && <NewMemberTag />}
          {vip > 0 && (
            <Tap onPress={() => vipPress(badges.current)}>
              <VipTag vip={vip} />
            </Tap>
          )}
          {isVerified && <DualVideoBadge callback={() => certifyVideoPress(badges.current)} />}
        </View>
      )}
      {!!facts && (
        <View style={styles.line} pointerEvents="none">
          <Text numberOfLines={1} style={styles.facts}>
            {facts}
          </Text>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  // From the top: the name stays where it is when the lines below it come.
  column: { flex: 1, alignItems: 'flex-start', alignSelf: 'flex-start' },
  name: { fontSize: 20 * W, fontWeight: '600', color: colors.nightWords },
  badges: { ...row, marginTop: 5 * W, columnGap: 6 * W },
  line: { marginTop: 6 * W },
  facts: { fontSize: 13 * W, color: '#A5A5A5' },
});
