import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { colors, W } from '../../components/theme';
import { usePageFiles } from '../../components/usePageFiles';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { confirmDiscard } from '../../services/overlay/leaving';
import { underLoading } from '../../services/overlay/underLoading';
import { mostPhotos, photoSender, photosFault, pickPhotos } from './pictures';
import { RegistrationPage } from './RegistrationPage';

/**
 * The preview of the picked photos, which are sent from here. Their temporary copies are deleted with the
 * page.
 */
export default observer(function ChoosePicScreen({ route }: PageProps<'ChoosePicScreen'>) {
  const [photos, setPhotos] = useState(route.params.imgs);
  const [sendPhotos] = useState(photoSender);

  const { whileSending } = usePageFiles(photos);
  // Shows the new photos if the member has picked again on the previous page while this one was still open.
  useEffect(() => setPhotos(route.params.imgs), [route.params.imgs]);

  const add = async () => {
    const more = await pickPhotos(mostPhotos - photos.length);
    setPhotos((old) => [...old, ...more]);
  };
  const remove = (path: string) => setPhotos(photos.filter((one) => one !== path));
  const next = () => {
    const fault = photosFault(photos.length);
    if (fault) return ui.toast(translate(fault));
    return underLoading(() => whileSending(() => sendPhotos(photos)), translate('loading'));
  };

  return (
    <RegistrationPage
      title={translate('filingProfile')}
      question={confirmDiscard}
      footer={<Button dark text={translate('next')} dimmed={photos.length !== mostPhotos} onPress={next} />}
    >
      <Text style={styles.name}>{createStores().selfStore.userInfo?.nickname}</Text>
      <View style={styles.photos}>
        {photos.map((path, index) => (
          <View key={path} style={styles.tile}>
            <RemotePicture uri={path} alt={`${translate('photo1')} ${index + 1}`} style={styles.photo} />
            <Tap
              label={`${translate('delete')} ${index + 1}`}
              onPress={() => remove(path)}
              style={styles.close}
            >
              <Picture name="register_close" size={22 * W} />
            </Tap>
          </View>
        ))}
        {photos.length < mostPhotos && (
          <Tap label={translate('uploadPhoto')} onPress={add} style={styles.tile}>
            <Picture name="register_Slice" width={tile.width} height={tile.height} />
          </Tap>
        )}
      </View>
    </RegistrationPage>
  );
});

const tile = { width: 144 * W, height: 191 * W };

const styles = StyleSheet.create({
  name: { marginBottom: 20 * W, fontSize: 18 * W, color: colors.nightWords },
  photos: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 20 * W },
  tile,
  photo: { ...tile, borderRadius: 10 },
  close: { position: 'absolute', top: 8 * W, right: 8 * W },
});
