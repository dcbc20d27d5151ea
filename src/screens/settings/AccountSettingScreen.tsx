import { observer } from 'mobx-react-lite';
import { Heading } from '../../components/Heading';
import { Group, Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { PageScroll } from '../../components/screen/TickerRoom';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { hyphenateService } from '../../services/support/hyphenateService';

/** Tells that only customer service can close an account. The highlighted button cancels. */
async function closeAccount(): Promise<void> {
  const { type } = await ui.ask(dialogOf('lockAccountTitle', 'lockAccountContent', 'cancel', 'contactUs'));
  if (type === 'cancel') hyphenateService.present();
}

export default observer(function AccountSettingScreen() {
  return (
    <Screen>
      <PageScroll>
        <Heading text={translate('accountSettings')} />
        <Group>
          <Row text={translate('lockAccount')} onPress={closeAccount} />
        </Group>
      </PageScroll>
    </Screen>
  );
});
