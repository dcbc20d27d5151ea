import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Dot } from '../../components/Badge';
import { Button } from '../../components/Button';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { hyphenateService } from '../../services/support/hyphenateService';
import { logout } from '../settings/logout';

/** The buttons of pages on which the member can only wait: sign out, or contact customer service. */
export const LeaveOrAsk = observer(() => (
  <>
    <Button dark outlined text={translate('logout')} onPress={logout} />
    <Tap role="link" onPress={() => hyphenateService.present()} style={own.help}>
      <Text style={own.helpText}>{translate('contactUs')}</Text>
      {createStores().bubbleStore.supportMessages > 0 && <Dot corner={[6 * W, -10 * W]} />}
    </Tap>
  </>
));

const own = StyleSheet.create({
  help: { alignSelf: 'flex-end', paddingVertical: 6 * W },
  helpText: { fontSize: type.body, color: colors.goldLight },
});
