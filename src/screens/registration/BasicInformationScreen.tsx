import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { colors, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import { useLoading } from '../../components/useLoading';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { canMakeFilms } from '../../platform/camera';
import { confirmDiscard } from '../../services/overlay/leaving';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { codeOf } from '../../utils/text/typed';
import { basicInformationFault, needsVideo, saveBasicInformation } from './basicInformation';
import { RegistrationPage } from './RegistrationPage';

/** The form for the nickname and the WeChat account, by which the member can be verified. */
export default observer(function BasicInformationScreen() {
  const [nickname, setNickname] = useState('');
  const [wechat, setWechat] = useState('');
  const second = useRef<TextInput>(null);
  const loading = useLoading();
  const [isFilmPossible] = useLoaded(async () => !needsVideo() || canMakeFilms());

  const enter = () => {
    const entries = [nickname.trim(), codeOf(wechat)] as const; // keyboards add a blank to what they suggest
    const fault = basicInformationFault(...entries);
    if (fault) return ui.toast(translate(fault));
    loading(
      () => saveBasicInformation(...entries).catch((failure) => tellRefusal(failure, {}, 'outTimeContent')),
      translate('submitting'),
    );
  };

  const common = { dark: true, style: styles.field, autoCorrect: false };
  return (
    <RegistrationPage
      avoidKeyboard
      title={translate('enterYourInfomation')}
      question={Boolean(nickname || wechat) && confirmDiscard}
      footer={<Button dark text={translate('enterCorvida')} onPress={enter} />}
    >
      <View style={styles.fields}>
        <Field
          {...common}
          autoFocus
          placeholder={translate('enterYourNickname')}
          value={nickname}
          onChangeText={setNickname}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => second.current?.focus()}
        />
        <Field
          {...common}
          ref={second}
          placeholder={translate('enterYourWechatId2')}
          value={wechat}
          onChangeText={setWechat}
          autoCapitalize="none"
          returnKeyType="done"
          onSubmitEditing={enter}
        />
        <Text style={styles.tip}>{translate('weChatIDCerification')}</Text>
        {isFilmPossible === false && <Text style={styles.tip}>{translate('filmElsewhere')}</Text>}
      </View>
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  fields: { gap: 12 * W },
  field: {
    height: 56 * W,
    borderBottomWidth: 1,
    borderBottomColor: colors.nightLine,
    fontSize: 17 * W,
  },
  tip: { marginTop: 4 * W, fontSize: type.small, lineHeight: 19 * W, color: colors.nightSoftWords },
});
