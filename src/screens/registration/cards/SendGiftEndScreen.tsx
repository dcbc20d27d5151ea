import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Picture } from '../../../components/Picture';
import { colors, row, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { RegistrationPage } from '../RegistrationPage';
import { LikedGrid } from './LikedGrid';

const goOn = () =>
  ui.open(createStores().selfStore.isApproved() ? 'PerfectInformationScreen' : 'BasicInformationScreen');

/** Confirms that the gifts were sent. */
export default observer(function SendGiftEndScreen() {
  return (
    <RegistrationPage footer={<Button dark text={translate('next')} onPress={goOn} />}>
      <View style={styles.line}>
        <Picture name="register_success" size={30 * W} />
        <Text role="heading" style={styles.title}>
          {translate('allGiftsSent')}
        </Text>
      </View>
      <LikedGrid sent />
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  line: { ...row, gap: 12 * W },
  title: { fontSize: 22 * W, fontWeight: '700', color: colors.goldLight },
});
