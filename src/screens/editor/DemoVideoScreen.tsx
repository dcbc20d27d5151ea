import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { appApi } from '../../api/appApi';
import { Button } from '../../components/Button';
import { Heading } from '../../components/Heading';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useIsFront } from '../../components/screen/useIsFront';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, edge, row, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import { RemoteVideo } from '../../components/video/RemoteVideo';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { useFilmPicker } from './useFilmPicker';

/** Loads the examples of verification videos, in random order. */
const loadExamples = async () =>
  (await appApi.getCertifyVideoExample()).list
    .map((example) => ({ example, at: Math.random() }))
    .sort((a, b) => a.at - b.at)
    .map(({ example }) => example);

/** Examples of verification videos, shown before the member records one. */
export default observer(function DemoVideoScreen() {
  const screen = useScreen();
  const [examples = []] = useLoaded(loadExamples);
  const [at, setAt] = useState(0);
  const isFront = useIsFront();
  const { isPicking, pick } = useFilmPicker();
  const example = examples[at % (examples.length || 1)];

  const upload = async () => {
    const videoArray = await pick();
    if (videoArray && screen.isFront()) ui.open('SendVideoScreen', { videoArray });
  };
  return (
    <Screen
      dark
      backdrop="bigBg"
      left={null}
      right={{ text: translate('close'), onPress: () => screen.close() }}
    >
      <View style={styles.page}>
        <Heading
          dark
          text={translate('showYourBestSelf')}
          tip={translate('postAIntroductionVideoOfYourself')}
          edge={0}
        />
        <View style={styles.stage}>
          {example && (
            <>
              <Text style={styles.task}>{example.task_des}</Text>
              <RemoteVideo
                uri={example.video_url}
                repeat
                paused={!isFront || isPicking}
                fit="cover"
                showLoading
                style={styles.film}
              />
            </>
          )}
          <Tap onPress={() => setAt(at + 1)} style={styles.swap}>
            <Text style={styles.swapText}>{translate('swap')}</Text>
            <Picture name="_videoReload" size={14 * W} />
          </Tap>
        </View>
        <Button dark text={translate('uploadVideo')} onPress={upload} />
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: edge, paddingBottom: 24 * W },
  stage: {
    flex: 1,
    alignItems: 'center',
    marginBottom: 18 * W,
    padding: 14 * W,
    borderRadius: 14 * W,
    backgroundColor: colors.nightCard,
  },
  task: { marginBottom: 10 * W, textAlign: 'center', fontSize: type.body, color: colors.nightWords },
  film: { flex: 1, width: '100%', borderRadius: 8 * W, overflow: 'hidden' },
  swap: {
    ...row,
    gap: 6 * W,
    position: 'absolute',
    bottom: 28 * W,
    paddingHorizontal: 20 * W,
    paddingVertical: 9 * W,
    borderRadius: 20 * W,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  swapText: { fontSize: type.small, color: colors.nightWords },
});
