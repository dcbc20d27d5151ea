import { translate } from '../../i18n/translate';
import { Tap } from '../Tap';
import { EmptyList, EmptyListIconType } from './EmptyList';

/** In place of what could not be loaded: the way to try again. */
export const Reload = ({ onPress }: { onPress: () => void }) => (
  <Tap onPress={onPress}>
    <EmptyList type={EmptyListIconType.Network} text={translate('ClickReload').trim()} />
  </Tap>
);
