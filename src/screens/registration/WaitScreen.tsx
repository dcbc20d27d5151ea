import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useWhileFront } from '../../components/screen/useScreen';
import { centred, colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { inChinese, translate } from '../../i18n/translate';
import { awaitAudit } from './audit';
import { LeaveOrAsk } from './LeaveOrAsk';
import { Queue } from './Queue';
import { RegistrationPage } from './RegistrationPage';

/** The position in the queue that is shown until the service has sent the real one. */
const initialPlace = 375;

/** Shown while the application is being reviewed. The decision opens the next page. */
export default observer(function WaitScreen() {
  const { authStore } = createStores();
  const stop = useRef<() => void>(undefined);
  useWhileFront(() => {
    stop.current?.();
    stop.current = awaitAudit();
  });
  useEffect(() => () => stop.current?.(), []);

  return (
    <RegistrationPage leave={false} footer={<LeaveOrAsk />}>
      <View style={styles.page}>
        <Text role="heading" style={styles.title}>
          {translate('yourAuditionIsBeingScreened')}
        </Text>
        <Text style={styles.text}>{translate('pleaseWaitForResult')}</Text>
        <Text style={[styles.text, styles.ahead]}>{translate('awaiting')}</Text>
        <Text style={styles.place}>
          {authStore.sequence || initialPlace}
          {inChinese() && <Text style={styles.people}> 人</Text>}
        </Text>
        <Queue />
      </View>
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  page: { ...centred, flex: 1 },
  title: { fontSize: 22 * W, fontWeight: '700', textAlign: 'center', color: colors.goldLight },
  text: { marginTop: 10 * W, fontSize: type.body, textAlign: 'center', color: colors.nightSoftWords },
  ahead: { marginTop: 48 * W, color: colors.nightSoftWords },
  place: { marginVertical: 12 * W, fontSize: 72 * W, fontWeight: '200', color: colors.nightWords },
  people: { fontSize: 20 * W, fontWeight: '700' },
});
