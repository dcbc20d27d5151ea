import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import type { ViewProps } from '../../../components/overlay/views';
import { colors } from '../../../components/theme';
import { getI18nAssets } from '../../../i18n/getI18nAssets';
import { translate } from '../../../i18n/translate';
import { permissions } from '../../../platform/permissions';
import { Video } from '../../../platform/video';

/** Asks for a permission that can only be granted in the phone's settings, and shows how. */
export default observer(function PermissionPrompt({
  title,
  subtitle,
  film,
  close,
}: ViewProps<'permissionPrompt'>) {
  const clip = getI18nAssets(film);
  const turnOn = () => {
    permissions.openSettings().catch(() => {});
    close();
  };
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {translate(title)}
      </Text>
      <Text style={styles.subtitle}>{translate(subtitle)}</Text>
      {clip !== undefined && (
        <Video
          muted
          repeat
          fit="cover"
          source={typeof clip === 'object' ? clip.uri : clip}
          style={styles.film}
        />
      )}
      <View style={styles.buttons}>
        <Button dialog outlined text={translate('cancel')} style={styles.button} onPress={close} />
        <Button dialog text={translate('openPermission')} style={styles.button} onPress={turnOn} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { width: 329, padding: 25, borderRadius: 4, backgroundColor: colors.page },
  title: { fontSize: 20, fontWeight: '700', color: colors.words },
  subtitle: { marginTop: 12, fontSize: 16, lineHeight: 22, color: colors.words },
  film: { height: 214, marginTop: 17, overflow: 'hidden' },
  buttons: { flexDirection: 'row', gap: 17, marginTop: 28 },
  button: { flex: 1, borderRadius: 4 },
});
