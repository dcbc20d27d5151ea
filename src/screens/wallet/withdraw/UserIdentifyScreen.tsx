import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { uploadApi } from '../../../api/uploadApi';
import { Button } from '../../../components/Button';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, type, W } from '../../../components/theme';
import { usePageFiles } from '../../../components/usePageFiles';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { confirmDiscard } from '../../../services/overlay/leaving';
import { underLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { codeOf } from '../../../utils/text/typed';
import { NamedField } from './NamedField';
import { PhotoTile } from './PhotoTile';

const documentNumber = /^[A-Za-z0-9]{7,18}$/;

/** The identity check that the service requires before it pays out money. */
export default observer(function UserIdentifyScreen() {
  const screen = useScreen();
  const [number, setNumber] = useState('');
  const [front, setFront] = useState<string>();
  const [back, setBack] = useState<string>();
  const { whileSending } = usePageFiles([front, back].filter((photo) => photo !== undefined));

  const submit = () =>
    underLoading(async () => {
      try {
        await whileSending(async () => {
          const { id } = await uploadApi.uploadIdentityFront(front!, number);
          await uploadApi.uploadIdentityBack(back!, id);
        });
        ui.toast(translate('identityVerificationSubmitted'), 'success');
        screen.close();
      } catch (failure) {
        tellRefusal(failure, {
          'Under Check'() {
            ui.toast(translate('identityVerificationInVerification'));
            screen.close(); // the service takes no other documents until it has checked the earlier ones
          },
        });
      }
    });

  return (
    <Screen
      title={translate('identityVerification')}
      form={{ contentContainerStyle: styles.page }}
      question={Boolean(number || front || back) && confirmDiscard}
    >
      <NamedField
        autoFocus
        below
        label={translate('enterYourIDCardNumber')}
        autoCapitalize="characters"
        value={number}
        onChangeText={(text) => setNumber(codeOf(text))}
      />
      <PhotoTile label={translate('uploadFrontPage')} photo={front} onPick={setFront} />
      <PhotoTile label={translate('uploadBackPage')} photo={back} onPick={setBack} />
      <Button
        text={translate('submitIdentityVerification')}
        disabled={!documentNumber.test(number) || !front || !back}
        onPress={submit}
        style={styles.button}
      />
      <Text style={styles.tip}>{translate('IVWillBeProcessed')}</Text>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  button: { marginHorizontal: 16 * W, marginTop: 24 * W },
  tip: { margin: 16 * W, textAlign: 'center', fontSize: type.small, color: colors.softWords },
});
