import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Button } from '../../../components/Button';
import { colors, type, W } from '../../../components/theme';
import { Flag } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { RegistrationPage } from '../RegistrationPage';
import { LikedGrid } from './LikedGrid';

/** Opens the next page: the offer of a membership card for men who have none yet. */
function goOn(): void {
  const { appStore, selfStore } = createStores();
  if (!appStore.isConnect) return ui.toast(translate('outTimeContent'));
  const { flag_quick, flag_mask } = selfStore.registerInfo ?? {};
  const page = flag_quick === Flag.yes || flag_mask === Flag.yes ? 'SendGiftEndScreen' : 'BlackCardScreen';
  ui.open(page);
}

/** Explains what happens after a man has picked ten women. */
export default observer(function ChooseGirlCardEndScreen() {
  return (
    <RegistrationPage
      title={translate('youHavePickedGirls')}
      footer={<Button dark text={translate('addFriendBtnText')} onPress={goOn} />}
    >
      {(['giveGiftsAndSendFriendRequest', 'openGiftsAndChat', 'giftBeReturnedIfNotOpen'] as const).map(
        (key) => (
          <Text key={key} style={styles.text}>
            {translate(key)}
          </Text>
        ),
      )}
      <LikedGrid />
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  text: { marginBottom: 6 * W, fontSize: type.body, lineHeight: 22 * W, color: colors.nightSoftWords },
});
