import { isGone } from '../../api/ApiFailure';
import { translate } from '../../i18n/translate';
import { Tap } from '../Tap';
import { EmptyList, EmptyListIconType } from './EmptyList';

/** In place of what could not be loaded: the way to try again, unless `failure` says that it is gone. */
export const Reload = ({ failure, onPress }: { failure?: unknown; onPress: () => void }) =>
  isGone(failure) ? (
    <EmptyList type={EmptyListIconType.File} text={translate('noLongerThere')} />
  ) : (
    <Tap onPress={onPress}>
      <EmptyList type={EmptyListIconType.Network} text={translate('ClickReload').trim()} />
    </Tap>
  );
