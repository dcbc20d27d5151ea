import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { Field } from '../../../components/form/Field';
import { Heading } from '../../../components/Heading';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, edge, type, W } from '../../../components/theme';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { eventConfig } from '../../../core/eventConfig';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { isEmptyStr } from '../../../utils/text/text';
import { joinRefusals, tellClubRefusal } from '../refusals';

/** Why the member wants to join, in his own words. */
export default observer(function ClubRequestScreen({ route }: PageProps<'ClubRequestScreen'>) {
  const screen = useScreen();
  const { clubID, clubName } = route.params;
  const [reason, setReason] = useState('');
  const alone = useOneAtATime();

  const send = async () => {
    if (isEmptyStr(reason)) return ui.toast(translate('saySometing'));
    try {
      await clubApi.applyJoinClub(clubID, reason);
      OverlayUtil.showPaySuccess(translate('applySuccessfully'), screen.isFront());
      screen.close();
      eventConfig.emitClubApplicationEvent(clubID);
    } catch (failure) {
      tellClubRefusal(failure, {
        ...joinRefusals,
        'Invalid Param file_id': () => {
          ui.toast(translate('clubApplyNeedVideoError'));
          screen.close();
          ui.open('ClubRequestVideoScreen', { clubID }, `ClubRequestVideoScreen${clubID}`);
        },
      });
    }
  };

  return (
    <Screen avoidKeyboard right={{ text: translate('onlySend'), gold: true, onPress: () => alone(send) }}>
      <Heading text={translate('verificationToJoin')} />
      <Text style={styles.club}>{clubName}</Text>
      <Field
        autoFocus
        multiline
        value={reason}
        onChangeText={setReason}
        placeholder={translate('interesting')}
        style={styles.field}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  club: { marginTop: 6 * W, marginHorizontal: edge, fontSize: type.body, color: colors.goldInk },
  field: {
    height: 160 * W,
    marginTop: 20 * W,
    marginHorizontal: edge,
    padding: 14 * W,
    borderRadius: 8 * W,
    backgroundColor: colors.card,
    fontSize: 16 * W,
    lineHeight: 24 * W,
  },
});
