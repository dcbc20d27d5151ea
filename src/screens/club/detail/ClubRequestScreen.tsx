import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { CountedField } from '../../../components/form/CountedField';
import { Heading } from '../../../components/Heading';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, edge, type, W } from '../../../components/theme';
import { eventConfig } from '../../../core/eventConfig';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { confirmDiscard } from '../../../services/overlay/leaving';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { isEmptyStr } from '../../../utils/text/text';
import { joinRefusals, tellClubRefusal } from '../refusals';

/** The application to a club, with the member's reason. */
export default observer(function ClubRequestScreen({ route }: PageProps<'ClubRequestScreen'>) {
  const screen = useScreen();
  const { clubID, clubName } = route.params;
  const [reason, setReason] = useState('');

  const send = async () => {
    if (isEmptyStr(reason)) return ui.toast(translate('saySometing'));
    try {
      await underLateLoading(() => clubApi.applyJoinClub(clubID, reason));
      OverlayUtil.showPaySuccess(translate('applySuccessfully'), screen.isFront());
      screen.close();
      eventConfig.emitClubApplicationEvent(clubID);
    } catch (failure) {
      tellClubRefusal(failure, {
        ...joinRefusals,
        'Invalid Param file_id': () => {
          ui.toast(translate('clubApplyNeedVideoError'));
          screen.close();
          ui.open('ClubRequestVideoScreen', { clubID });
        },
      });
    }
  };

  return (
    <Screen
      avoidKeyboard
      question={reason !== '' && confirmDiscard}
      right={{ text: translate('onlySend'), gold: true, onPress: send }}
    >
      <Heading text={translate('verificationToJoin')} />
      {!!clubName && <Text style={styles.club}>{clubName}</Text>}
      <CountedField
        autoFocus
        lines
        value={reason}
        onChangeText={setReason}
        placeholder={translate('interesting')}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  club: { marginBottom: 16 * W, marginHorizontal: edge, fontSize: type.body, color: colors.goldInk },
});
