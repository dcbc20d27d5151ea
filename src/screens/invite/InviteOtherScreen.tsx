import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { inviteApi } from '../../api/inviteApi';
import { Button } from '../../components/Button';
import { LocalPicture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { PageScroll } from '../../components/screen/TickerRoom';
import { Style, W } from '../../components/theme';
import { useOneAtATime } from '../../components/useOneAtATime';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLateLoading } from '../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { isPhoneNumber } from '../../utils/phoneNumber';
import { PhoneField } from '../signin/PhoneField';

const { scrolledWidth } = Style.Constants;
const column = scrolledWidth - 46;

const refusals: Refusals = {
  'User Already Has Introducer': 'hasInvitedPeople',
  'Repeat Invitation': 'invitationHasBeenSentToEachOther',
  'Invitation Already Approved': 'alreadyTheInviter',
  'Introducer Can Not Be Two-way': 'temporarilyCanNotAndEachOtherInvitations',
  'Introducer Can Not Be Yourself': 'canNotBeYourself',
  404: 'didNotFindTheUser',
};

/** Asks another member, by phone number, to confirm that this member invited him to the app. */
export default observer(function InviteOtherScreen() {
  const { appStore, authStore } = createStores();
  const [mobile, setMobile] = useState('');
  const attempt = useOneAtATime();

  const onSubmit = async () => {
    const { codeArea } = authStore;
    if (!appStore.isSocketConnect) return ui.toast(translate('networkUnconnected'));
    if (!isPhoneNumber(codeArea, mobile)) return ui.toast(translate('pleaseEnterAValidPhoneNumber'));
    try {
      await underLateLoading(() => inviteApi.sendIntroduceApply(mobile, codeArea.slice(1)));
      ui.toast(translate('invitationSent'), 'success');
      setMobile('');
    } catch (failure) {
      tellRefusal(failure, refusals);
    }
  };

  return (
    <Screen
      dark
      backdrop="bigBg"
      avoidKeyboard
      title={translate('bonusForInvitingFriend')}
      right={{
        text: translate('inviteRecordShort'),
        gold: true,
        onPress: () => ui.open('InviteRecordScreen'),
      }}
    >
      <PageScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
        <LocalPicture
          name="invite_intro"
          width={column}
          height={(column * 115) / 175}
          label={translate('heWill')}
        />
        <View style={styles.form}>
          <PhoneField mobile={mobile} onChange={setMobile} onSubmit={() => attempt(onSubmit)} />
          <Button
            dark
            text={translate('sendInvitation')}
            onPress={() => attempt(onSubmit)}
            style={styles.send}
          />
          <Button
            dark
            outlined
            text={translate('inviteWeChatFriend')}
            onPress={() => ui.open('WechatShareScreen')}
          />
        </View>
      </PageScroll>
    </Screen>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', paddingVertical: 20 },
  form: { width: scrolledWidth - 66, marginTop: 40 },
  send: { marginTop: 30 * W, marginBottom: 15 * W },
});
