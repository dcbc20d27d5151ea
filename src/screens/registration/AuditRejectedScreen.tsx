import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { userApi } from '../../api/userApi';
import { Button } from '../../components/Button';
import { Waiting } from '../../components/list/Waiting';
import { Picture } from '../../components/Picture';
import { centred, colors, type, W } from '../../components/theme';
import { useFreshLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLoading } from '../../services/overlay/underLoading';
import { applyAgain } from './audit';
import { LeaveOrAsk } from './LeaveOrAsk';
import { RegistrationPage } from './RegistrationPage';

/** Shown when the application was rejected: the reason, and a button to apply again. */
export default observer(function AuditRejectedScreen() {
  const [reason, setReason] = useState('');

  const [failure, again] = useFreshLoad(async () => {
    setReason('');
    try {
      const user = await userApi.getOwnInfo();
      createStores().selfStore.updateUserInfo(user);
      setReason(user.rejected_reason ?? '');
    } catch (failure) {
      ui.toast(translate('noInternetConnection'));
      throw failure;
    }
  }, []);

  const retry = () => underLoading(() => applyAgain().catch(() => {})); // the app has reported the failure

  return (
    <RegistrationPage
      leave={false}
      footer={
        <>
          <Button dark text={translate('retry')} onPress={retry} />
          <LeaveOrAsk />
        </>
      }
    >
      <View style={styles.page}>
        <Picture name="audit_rejected" size={140 * W} />
        <Text role="heading" style={styles.title}>
          {translate('yourAuditionDoesnotPass')}
        </Text>
        {failure ? (
          <Waiting tight dark failure={failure} onRetry={again} />
        ) : (
          <Text style={styles.reason}>{reason}</Text>
        )}
      </View>
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  page: { ...centred, flex: 1 },
  title: { marginTop: 20 * W, fontSize: 22 * W, fontWeight: '700', color: colors.nightWords },
  reason: {
    minHeight: 66 * W,
    marginTop: 14 * W,
    fontSize: type.body,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.nightSoftWords,
  },
});
