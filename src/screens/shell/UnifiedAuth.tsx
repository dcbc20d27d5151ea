import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../components/Button';
import { Heading } from '../../components/Heading';
import { Picture, type PictureName } from '../../components/Picture';
import { colors, row, type, W, wideEdge } from '../../components/theme';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { getI18nAssets } from '../../i18n/getI18nAssets';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { permissions } from '../../platform/permissions';
import type { PermissionName } from '../../platform/permissions/types';
import { Video } from '../../platform/video';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { updateGeoLocation } from '../../services/place/geoLocation';

const rows: [picture: PictureName, title: TextKey, subTitle: TextKey][] = [
  ['goldLocationIcon', 'locationTitle', 'locationSubTitle'],
  ['goldMicIcon', 'micTitle', 'micSubTitle'],
  ['goldPicIcon', 'picTitle', 'picSubTitle'],
  ['goldCamIcon', 'camTitle', 'camSubTitle'],
];

/** Requests a permission. Resolves whatever the answer is, so that the next one can follow. */
async function ask(name: string): Promise<void> {
  const asked = name === 'location' ? updateGeoLocation(true) : permissions.request(name as PermissionName);
  await asked.catch(() => {});
}

async function goOn(): Promise<void> {
  await persisted.permissionsExplained.trySet(true);
  if (!createStores().selfStore.isApproved()) await PageChooseUtils.choosePageByGenderStatus();
  else if (PageChooseUtils.changeLogFlag) ui.open('ChangeLog');
  else {
    await PageChooseUtils.prepareToApp(true);
    ui.open('App');
  }
}

/** Explains which permissions the app would like to have, before the phone asks for them. */
export default function UnifiedAuth() {
  const insets = useSafeAreaInsets();
  const [isAllowAll, setIsAllowAll] = useState(false);
  const step = useRef(0);

  const startAuth = async () => {
    const { renderStore } = createStores();
    try {
      const { permissionsList } = PageChooseUtils;
      for (; step.current < permissionsList.length; step.current++) await ask(permissionsList[step.current]);
      renderStore.showLoading();
      await goOn();
    } catch {
      // the app has reported the failure; the button tries again
    } finally {
      renderStore.hideLoading();
    }
  };

  return (
    <View style={[styles.page, { paddingTop: insets.top + 48 * W, paddingBottom: insets.bottom + 24 * W }]}>
      <Heading text={translate(isAllowAll ? 'selectAllowTitle' : 'welcomeToCorvida2')} edge={0} />
      {isAllowAll ? (
        <View style={styles.phone}>
          <Picture name="iphoneLocation" />
          <Video source={getI18nAssets('authLocationVideo')!} muted repeat fit="cover" style={styles.film} />
        </View>
      ) : (
        <View style={styles.body}>
          <Text style={styles.text}>{translate('unifiedPermissionsSubTitle')}</Text>
          {rows.map(([picture, title, subTitle]) => (
            <View key={title} style={styles.row}>
              <Picture name={picture} />
              <View style={styles.words}>
                <Text style={styles.name}>{translate(title)}</Text>
                <Text style={styles.text}>{translate(subTitle)}</Text>
              </View>
            </View>
          ))}
        </View>
      )}
      <Button
        text={translate(isAllowAll ? 'Iknow2' : 'allowAll')}
        onPress={isAllowAll ? startAuth : () => setIsAllowAll(true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: wideEdge, backgroundColor: colors.page },
  body: { flex: 1, paddingVertical: 20 * W, gap: 24 * W },
  phone: { flex: 1, alignSelf: 'center', justifyContent: 'center' },
  film: { position: 'absolute', alignSelf: 'center', width: 216 * W, height: 268 * W, marginTop: 12 * W },
  row: { ...row, gap: 16 * W },
  words: { flex: 1, gap: 4 * W },
  name: { fontSize: 16 * W, fontWeight: '700', color: colors.words },
  text: { fontSize: type.small, lineHeight: 19 * W, color: colors.softWords },
});
