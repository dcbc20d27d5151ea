import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { ApiFailure } from '../../../api/ApiFailure';
import { Button } from '../../../components/Button';
import { LoadingLayer } from '../../../components/LoadingBox';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useIsFront } from '../../../components/screen/useIsFront';
import { useScreen } from '../../../components/screen/useScreen';
import { centred, colors, Style, W } from '../../../components/theme';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { usePageFiles } from '../../../components/usePageFiles';
import { RemoteVideo } from '../../../components/video/RemoteVideo';
import { logError } from '../../../core/errorLog';
import { eventConfig } from '../../../core/eventConfig';
import { type PageProps, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import type { Film } from '../../../platform/film/types';
import { submitVideoClubService } from '../../../services/club/submitVideoClubService';
import { PhotoPluginBridge } from '../../../services/media/PhotoPluginBridge';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { confirmDiscard } from '../../../services/overlay/leaving';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { Permission, PermissionUtil } from '../../../services/permission/PermissionUtil';
import { joinRefusals, tellClubRefusal } from '../refusals';

/** The limits of an applicant's video, in seconds. */
const shortest = 5;
const longest = 60;
const longestTold = 300;

/** The service's refusals that another video wouldn't change, with the number of pages to close then. */
const finalRefusals: Record<string, number | undefined> = {
  'Gender Limit': 1,
  'Club Banned': 1,
  'User Num Limit': 1,
  'Max Club Num': 2,
  'Already In Club': 2,
};

/** Tells why the application to a club failed. Returns how many pages to close. */
function tellFailure(failure: unknown): number {
  if (!(failure instanceof ApiFailure)) {
    ui.toast(translate('yourVideoUploadFailedContent'));
    return 0;
  }
  tellClubRefusal(failure, { ...joinRefusals, 'Invalid Param file_id': 'clubApplyNeedVideoError' });
  return failure.status === 404 ? 2 : (finalRefusals[failure.message] ?? 0);
}

/** The application to a super club that requires a video of the applicant. */
export default observer(function ClubRequestVideoScreen({ route }: PageProps<'ClubRequestVideoScreen'>) {
  const screen = useScreen();
  const { clubID } = route.params;
  const [film, setFilm] = useState<Film>();
  const [recording, setRecording] = useState(false);
  const [sending, setSending] = useState(false);
  const isFront = useIsFront();
  const { whileSending } = usePageFiles(film ? [film[0], film[1]] : []);
  const alone = useOneAtATime();

  const record = async (): Promise<void> => {
    setRecording(true);
    try {
      if (!(await PermissionUtil.checkPermissions([Permission.MICROPHONE, Permission.CAMERA]))) return;
      const recorded = await PhotoPluginBridge.takeVideo(shortest, longest, true);
      if (!recorded?.[0]) return;
      // Some Android phones report a duration of 0 for any video: accept it.
      const isShort = recorded[2] < shortest * 1000 && !(Style.Constants.isAndroid && recorded[2] === 0);
      if (!isShort) {
        setFilm(recorded);
        return;
      }
    } finally {
      setRecording(false);
    }
    if (!screen.isFront()) return;
    const text = format(translate('liveTakeVideoNewContent'), { second: shortest });
    const dialog = dialogOf('liveTakeVideoTitle', { text }, 'liveTakeVideoButton', 'cancel');
    const { type } = await ui.ask({ ...dialog, modal: true });
    if (type === 'confirm') await record();
  };

  const send = async (sent: Film) => {
    setSending(true);
    try {
      await whileSending(() => submitVideoClubService.submitVideo(sent, longestTold, clubID));
    } catch (failure) {
      setSending(false);
      logError('superApplyUploadVideoError', failure);
      screen.close(tellFailure(failure));
      return;
    }
    setSending(false);
    OverlayUtil.showPaySuccess(translate('applySuccessfully'), screen.isFront());
    screen.close();
    eventConfig.emitClubApplicationEvent(clubID);
  };

  return (
    <Screen
      dark
      backdrop="vipCodeBg"
      title={translate('applySuperClub')}
      question={film !== undefined && !sending && confirmDiscard}
    >
      <ScrollView contentContainerStyle={styles.page}>
        {film ? (
          <>
            <Text style={styles.text}>{translate('submitVideoOnwerCheck')}</Text>
            <RemoteVideo
              repeat
              uri={film[0]}
              poster={film[1]}
              fit="cover"
              paused={recording || !isFront}
              style={styles.film}
            />
            <Button
              dark
              text={translate('submitVideo')}
              onPress={() => alone(() => send(film))}
              style={styles.button}
            />
            <Button
              dark
              outlined
              text={translate('liveTakeVideoButton')}
              onPress={() => alone(record)}
              style={styles.button}
            />
          </>
        ) : (
          <>
            <Picture name="superApplyVideoIcon" />
            <Text role="heading" style={styles.title}>
              {translate('applySuperTitle')}
            </Text>
            <Text style={styles.text}>{translate('applySuperContent')}</Text>
            <Button
              dark
              text={translate('takeVideoText')}
              onPress={() => alone(record)}
              style={styles.button}
            />
          </>
        )}
      </ScrollView>
      <LoadingLayer loading={sending} text={translate('submitLoading')} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { ...centred, flexGrow: 1, rowGap: 20 * W, padding: 30 * W, paddingBottom: 64 * W },
  title: { fontSize: 22 * W, fontWeight: '700', textAlign: 'center', color: colors.gold },
  text: { fontSize: 15 * W, lineHeight: 22 * W, textAlign: 'center', color: colors.nightSoftWords },
  film: { width: 240 * W, height: 320 * W, borderRadius: 10 * W },
  button: { alignSelf: 'stretch' },
});
