import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Screen } from '../../components/screen/Screen';
import { useIsFront } from '../../components/screen/useIsFront';
import { useScreen } from '../../components/screen/useScreen';
import { Style, W } from '../../components/theme';
import { useOneAtATime } from '../../components/useOneAtATime';
import { usePageFiles } from '../../components/usePageFiles';
import { RemoteVideo } from '../../components/video/RemoteVideo';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { LeftLoading, underLoading } from '../../services/overlay/underLoading';
import { isShort, submitFilm, warnOfLength } from './certifyVideo';
import { useFilmPicker } from './useFilmPicker';

/** The preview of the member's verification video, which is sent from here. */
export default observer(function SendVideoScreen({ route }: PageProps<'SendVideoScreen'>) {
  const [film, setFilm] = useState(route.params.videoArray);
  const isFront = useIsFront();
  const screen = useScreen();
  const { isPicking, pick } = useFilmPicker();
  const alone = useOneAtATime();
  const { whileSending } = usePageFiles([film[0], film[1]]);
  const [first] = useState(film);

  useEffect(() => void warnOfLength(first), [first]);

  const pickAnother = async () => {
    const next = await pick();
    if (!next) return;
    setFilm(next);
    await warnOfLength(next);
  };
  const send = async () => {
    if (isShort(film)) {
      const { type } = await ui.ask(dialogOf('uploadUnsuccessfully', 'toAssureCompetenceOfVideo5s', 'gotIt'));
      if (type === 'confirm') await pickAnother();
      return;
    }
    await underLoading(async () => {
      try {
        await whileSending(() => submitFilm(film));
      } catch (failure) {
        if (!(failure instanceof LeftLoading)) ui.toast(translate('networkUnconnected'));
        return;
      }
      screen.close(2); // closes this page, and the page of examples that opened it
      ui.toast(translate('videoUploadSuccessful').trim(), 'success');
    });
  };
  return (
    <Screen dark title={translate('showYourBestSelf')} backdrop="bigBg">
      <RemoteVideo uri={film[0]} repeat paused={!isFront || isPicking} fit="cover" style={styles.film} />
      <View style={styles.buttons}>
        <Button dark text={translate('uploadVideo')} onPress={() => alone(send)} />
        <Button dark outlined text={translate('reelect')} onPress={() => alone(pickAnother)} />
      </View>
    </Screen>
  );
});

const { windowWidth } = Style.Constants;

const styles = StyleSheet.create({
  film: { width: windowWidth, height: windowWidth },
  buttons: { padding: 24 * W, gap: 14 * W },
});
