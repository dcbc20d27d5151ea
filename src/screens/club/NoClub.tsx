import { observer } from 'mobx-react-lite';
import { isGone } from '../../api/ApiFailure';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { LoadingPage } from '../../components/screen/LoadingPage';
import { Screen } from '../../components/screen/Screen';
import { translate } from '../../i18n/translate';

export type Missing = 'gone' | 'unreached';

export const missingAfter = (failure: unknown): Missing => (isGone(failure) ? 'gone' : 'unreached');

interface Props {
  /** Nothing while the club is on its way. */
  missing?: Missing;
  onReload: () => void;
}

/** In place of a club's page, while there is nothing to show on it. */
export const NoClub = observer(({ missing, onReload }: Props) =>
  missing === 'gone' ? (
    <Screen>
      <EmptyList type={EmptyListIconType.People} text={translate('noClubMatched2').trim()} />
    </Screen>
  ) : (
    <LoadingPage failure={missing} onRetry={onReload} />
  ),
);
