import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { useWhileFront } from '../../components/screen/useScreen';
import { colors, type, W } from '../../components/theme';
import { Asset } from '../../core/asset';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { FilmFrame } from './FilmFrame';
import { newVideoCode, recordCode } from './pictures';
import { RegistrationPage } from './RegistrationPage';

/** Explains the verification video by an example, and opens the recorder with a new code to read aloud. */
export default observer(function UploadVideoScreen() {
  const [playing, setPlaying] = useState(true);
  const code = useRef<string>(undefined);
  const isWoman = createStores().selfStore.isWoman();

  const fetchCode = async () => {
    code.current = undefined;
    code.current = await newVideoCode();
  };
  useWhileFront(() => {
    setPlaying(true);
    fetchCode();
    return () => setPlaying(false);
  });

  const start = async () => {
    const isHere = pageInFront();
    const words = code.current;
    if (!words) {
      ui.toast(translate('doesNotReceiveExaminationInfo'));
      return fetchCode();
    }
    setPlaying(false);
    const path = await recordCode(words);
    if (path && isHere()) ui.open('CommitPhotoScreen', { path, code: words });
    else setPlaying(true);
  };

  return (
    <RegistrationPage
      footer={
        <>
          <Button dark text={translate('startVideoAudition')} onPress={start} />
          <Text style={styles.tip}>{translate('pleaseReadVerification')}</Text>
        </>
      }
    >
      <Text style={styles.line}>{translate('corvida100Precent')}</Text>
      <Text role="heading" style={styles.title}>
        {translate('allUsersShallPassVideoAudition')}
      </Text>
      <View style={styles.film}>
        {playing && <FilmFrame source={isWoman ? Asset.girl_video : Asset.boy_video} />}
      </View>
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  line: { fontSize: type.body, lineHeight: 21 * W, color: colors.nightSoftWords },
  title: {
    marginTop: 8 * W,
    marginBottom: 24 * W,
    fontSize: 22 * W,
    lineHeight: 29 * W,
    fontWeight: '700',
    color: colors.goldLight,
  },
  film: { height: 320 * W },
  tip: { fontSize: type.small, lineHeight: 18 * W, textAlign: 'center', color: colors.nightSoftWords },
});
