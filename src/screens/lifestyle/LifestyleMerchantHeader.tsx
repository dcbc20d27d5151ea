import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { LifestyleMerchantDetail } from '../../models/lifestyle';
import { clipboard } from '../../platform/clipboard';
import { logoSize } from './logoSize';

/** The merchant's name, address, and privileges for members. */
export const LifestyleMerchantHeader = observer(({ detail }: { detail: LifestyleMerchantDetail }) => {
  const { theme, name, address, privilege } = detail;
  const copy = async () => {
    await clipboard.write(address!);
    ui.toast(translate('lifestyleAddressCopied'), 'success');
  };
  return (
    <View style={styles.header}>
      <RemotePicture uri={theme.file_url} contentFit="contain" style={logoSize(theme, 49 * W)} />
      <Text role="heading" style={styles.name}>
        {name}
      </Text>
      {!!address && (
        <Tap onPress={copy} style={styles.address}>
          <Picture name="lifestyleAddressIcon" size={14 * W} />
          <Text style={styles.addressText}>{address}</Text>
        </Tap>
      )}
      <View style={styles.only}>
        <View style={styles.line} />
        <Text style={styles.onlyText}>{translate('vipOnly')}</Text>
        <View style={styles.line} />
      </View>
      <RemotePicture uri={privilege.file_url} contentFit="contain" style={logoSize(privilege, 45 * W)} />
    </View>
  );
});

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingTop: 20, paddingHorizontal: 20 },
  name: { marginTop: 12 * W, textAlign: 'center', fontSize: 20 * W, fontWeight: '700', color: colors.words },
  address: { ...row, gap: 6 * W, marginTop: 6 * W },
  addressText: { flexShrink: 1, fontSize: type.small, lineHeight: 18 * W, color: colors.softWords },
  only: { ...row, gap: 10 * W, marginVertical: 16 * W },
  line: { width: 28 * W, height: 1, backgroundColor: colors.gold },
  onlyText: { fontSize: type.small, color: colors.goldInk },
});
