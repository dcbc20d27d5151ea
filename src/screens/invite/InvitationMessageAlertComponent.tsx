import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import type { ViewProps } from '../../components/overlay/views';
import { RemotePicture } from '../../components/RemotePicture';
import { circle, colors, row, Style, type, W } from '../../components/theme';
import { useOneAtATime } from '../../components/useOneAtATime';
import { VipBadge } from '../../components/user/Tags';
import { config } from '../../core/config';
import { translate } from '../../i18n/translate';
import { introduceService } from '../../services/invite/introduceService';

/** Asks whether somebody really brought the member here. */
export default function InvitationMessageAlertComponent(props: ViewProps<'introduction'>) {
  const { introduce_id, introducer, close } = props;
  const attempt = useOneAtATime();

  const answer = async (result: 1 | -1) => {
    if (await introduceService.answer(introduce_id, result)) close();
  };

  return (
    <View style={styles.card}>
      <RemotePicture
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
      <View style={styles.buttons}>
        <Button
          dark
          dialog
          outlined
          text={translate('refuse')}
          onPress={() => attempt(() => answer(-1))}
          style={styles.button}
        />
        <Button
          dark
          dialog
          text={translate('agree')}
          onPress={() => attempt(() => answer(1))}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: Style.Constants.windowWidth - 48 * W,
    alignItems: 'center',
    padding: 24 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.night,
  },
  avatar: { ...circle(90) },
  person: { ...row, gap: 8 * W, marginVertical: 14 * W, maxWidth: '100%' },
  name: { flexShrink: 1, fontSize: 20 * W, fontWeight: '600', color: colors.gold },
  title: { fontSize: type.body, fontWeight: '600', textAlign: 'center', color: colors.gold },
  text: {
    marginTop: 8 * W,
    marginBottom: 24 * W,
    fontSize: type.small,
    lineHeight: 19 * W,
    textAlign: 'center',
    color: colors.gold,
  },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: 12 * W },
  button: { flex: 1 },
});
