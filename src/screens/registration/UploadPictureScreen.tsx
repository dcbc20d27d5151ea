import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Button } from '../../components/Button';
import { Picture } from '../../components/Picture';
import { Style, W, wideEdge } from '../../components/theme';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { mostPhotos, pickPhotos } from './pictures';
import { RegistrationPage } from './RegistrationPage';

const { windowWidth } = Style.Constants;

/** Shows what a good picture looks like, and opens the album. */
export default observer(function UploadPictureScreen() {
  const isMan = createStores().selfStore.isMan();

  const pick = async () => {
    const isHere = pageInFront();
    const imgs = await pickPhotos(mostPhotos);
    if (imgs.length && isHere()) ui.open('ChoosePicScreen', { imgs });
  };

  return (
    <RegistrationPage
      title={translate(isMan ? 'uploadOneToThreePhoto' : 'uploadThreePhoto')}
      footer={<Button dark text={translate('uploadPhoto')} onPress={pick} />}
    >
      <Picture
        name="register_beautiful"
        width={windowWidth}
        height={400 * W}
        resizeMode="cover"
        style={styles.sample}
      />
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({ sample: { marginHorizontal: -wideEdge } });
