import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { translate } from '../../i18n/translate';
import type { UserInfo } from '../../models/user/SelfInfo';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { getCity } from '../../utils/place/getCity';
import { zodiacPipe } from '../../utils/text/zodiacPipe';
import { Tap } from '../Tap';
import { colors, W } from '../theme';
import { NewUserTag, VipBadge } from './Tags';

type Named = Partial<Pick<UserInfo, 'nickname' | 'vip' | 'city' | 'zodiac'>> & {
  age?: number | string | null;
  flag_address?: number;
};

interface Props {
  user: Named;
  isNew?: boolean;
  hideVip?: boolean;
  /** Keeps the place of members who hide it to itself. */
  supportAddressHide?: boolean;
  /** The badge is only to be read, not to be asked. */
  quietVip?: boolean;
  nameStyle?: StyleProp<TextStyle>;
  lineStyle?: StyleProp<ViewStyle>;
  lineTextStyle?: StyleProp<TextStyle>;
}

/** Age, place and sign, as far as they are known. */
export function factsOf(user: Named, supportAddressHide = false): string {
  const { age, city, zodiac, flag_address } = user;
  const hidden = supportAddressHide && flag_address === -1;
  const place = hidden ? translate('setFlagAddress') : city && getCity(city);
  return [
    Number(age) ? `${age}${translate('age2')}  ` : '',
    place ? `${place}  ` : '',
    zodiac ? translate(zodiacPipe(zodiac)) : '',
  ].join('');
}

/** Who somebody is: the name with its tags, and a quiet line below. */
export const UserNameLine = observer((props: Props) => {
  const { user, isNew, hideVip, supportAddressHide, quietVip, nameStyle, lineStyle, lineTextStyle } = props;
  const badge = useRef<View>(null);
  const facts = factsOf(user, supportAddressHide);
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
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { maxWidth: 100 * W, fontSize: 18 * W, color: colors.white },
  vip: { marginLeft: 7 * W },
  line: { marginTop: 8 * W },
  facts: { fontSize: 13 * W, color: colors.greyLight },
});
