import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import type { UserInfo } from '../../models/user/SelfInfo';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { Tap } from '../Tap';
import { colors, row, W } from '../theme';
import { type Described, factsOf } from './facts';
import { NewUserTag, VipBadge } from './Tags';

type Named = Partial<Pick<UserInfo, 'nickname' | 'vip'>> & Described;

interface Props {
  user: Named;
  isNew?: boolean;
  hideVip?: boolean;
  /** The VIP badge can't be pressed for an explanation. */
  quietVip?: boolean;
  nameStyle?: StyleProp<TextStyle>;
  lineStyle?: StyleProp<ViewStyle>;
  lineTextStyle?: StyleProp<TextStyle>;
}

/** A member's name with its tags, and a quiet line below with age, place and zodiac sign. */
export const UserNameLine = observer((props: Props) => {
  const { user, isNew, hideVip, quietVip, nameStyle, lineStyle, lineTextStyle } = props;
  const badge = useRef<View>(null);
  const facts = factsOf(user);
  const vip = !hideVip && user.vip ? <VipBadge vip={user.vip} /> : null;
  return (
    <View>
      <View style={styles.row}>
        <Text numberOfLines={1} style={[styles.name, nameStyle]}>
          {user.nickname}
        </Text>
        {vip && (
          <View ref={badge} style={styles.vip}>
            {quietVip ? vip : <Tap onPress={() => OverlayUtil.showVipModal(badge.current)}>{vip}</Tap>}
          </View>
        )}
        {isNew && <NewUserTag style={styles.vip} />}
      </View>
      {!!facts && (
        <View style={[styles.line, lineStyle]}>
          <Text numberOfLines={1} style={[styles.facts, lineTextStyle]}>
            {facts}
          </Text>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row,
  name: { maxWidth: 100 * W, fontSize: 18 * W, color: colors.nightWords },
  vip: { marginLeft: 7 * W },
  line: { marginTop: 8 * W },
  facts: { fontSize: 13 * W, color: colors.nightSoftWords },
});
