import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../../../components/Button';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { W } from '../../../components/theme';
import { usePageFiles } from '../../../components/usePageFiles';
import { FileType } from '../../../core/enums';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { pictureSize } from '../../../platform/pictureSize';
import { upload } from '../../../services/file/upload';
import { confirmDiscard } from '../../../services/overlay/leaving';
import { underLoading } from '../../../services/overlay/underLoading';
import { codeOf, latinNameOf } from '../../../utils/text/typed';
import { bind } from './bind';
import { NamedField } from './NamedField';
import { PhotoTile } from './PhotoTile';

/** The form of a payout account that was opened with a passport, which needs a proof of identity. */
export default observer(function BindAlipayPassportScreen({ route }: PageProps<'BindAlipayPassportScreen'>) {
  const [account, setAccount] = useState('');
  const [name, setName] = useState('');
  const [holder, setHolder] = useState('');
  const [photo, setPhoto] = useState<string>();
  const { whileSending } = usePageFiles(photo ? [photo] : []);
  const screen = useScreen();

  const submit = () =>
    underLoading(async () => {
      let fileId: string;
      try {
        fileId = await whileSending(async () => {
          const { width, height } = await pictureSize(photo!);
          return (await upload.uploadUcloud({ path: photo!, type: FileType.Image, width, height })).fileId;
        });
      } catch {
        return ui.toast(translate('yourNetworkIsNotStable'));
      }
      const proof = { bind_alipay_account_name: holder.trim(), bind_alipay_account_file_id: fileId };
      const body = { alipay_account: account, true_name: name.trim(), ...proof };
      await bind(body, screen, route.params.type === 'bind' ? 2 : 3);
    });

  return (
    <Screen
      title={translate('bindAlipayAccount')}
      form={{ contentContainerStyle: styles.page }}
      question={Boolean(account || name || holder || photo) && confirmDiscard}
    >
      <NamedField
        autoFocus
        label={translate('aliPay')}
        value={account}
        onChangeText={(text) => setAccount(codeOf(text))}
      />
      <NamedField
        label={translate('realName')}
        value={name}
        onChangeText={(text) => setName(latinNameOf(text))}
      />
      <NamedField
        below
        label={translate('bindAlipayBankName')}
        value={holder}
        onChangeText={(text) => setHolder(latinNameOf(text))}
      />
      <PhotoTile label={translate('uploadAlipayUserInfoPic')} photo={photo} onPick={setPhoto} />
      <Button
        text={translate('link')}
        disabled={!account || !name || !holder || !photo}
        onPress={submit}
        style={styles.button}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  button: { marginHorizontal: 16 * W, marginTop: 24 * W },
});
