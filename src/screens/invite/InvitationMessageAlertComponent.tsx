import { StyleSheet, Text, View } from 'react-native';
import { Card } from '../../components/dialog/Card';
import type { ViewProps } from '../../components/overlay/views';
import { circle, colors, row, type, W } from '../../components/theme';
import { useOneAtATime } from '../../components/useOneAtATime';
import { MemberPicture } from '../../components/user/MemberPicture';
import { VipBadge } from '../../components/user/Tags';
import { config } from '../../core/config';
import { translate } from '../../i18n/translate';
import { introduceService } from '../../services/invite/introduceService';

/** Asks the member whether `introducer` really invited him to the app. */
export default function InvitationMessageAlertComponent(props: ViewProps<'introduction'>) {
  const { introducer, close } = props;
  const attempt = useOneAtATime();

  const answer = async (result: 1 | -1) => {
    if (await introduceService.answer(props, result)) close();
  };

  return (
    <Card
      dark
      buttons={[
        { text: translate('refuse'), outlined: true, onPress: () => attempt(() => answer(-1)) },
        { text: translate('agree'), onPress: () => attempt(() => answer(1)) },
      ]}
    >
      <MemberPicture
        uri={introducer.avatar}
        thumb={config.imgSize.userAvatarSize_100_100}
        style={styles.avatar}
      />
      <View style={styles.person}>
        <Text numberOfLines={1} style={styles.name}>
          {introducer.nickname}
        </Text>
        <VipBadge vip={introducer.vip} />
      </View>
      <Text style={styles.title}>{translate('youGotGift')}</Text>
      <Text style={styles.text}>{translate('heWill')}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  avatar: { ...circle(90), alignSelf: 'center' },
  person: { ...row, justifyContent: 'center', gap: 8 * W },
  name: { flexShrink: 1, fontSize: 20 * W, fontWeight: '600', color: colors.gold },
  title: { fontSize: type.body, fontWeight: '600', textAlign: 'center', color: colors.gold },
  text: {
    fontSize: type.small,
    lineHeight: 19 * W,
    textAlign: 'center',
    color: colors.gold,
  },
});
