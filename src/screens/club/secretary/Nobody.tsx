import { observer } from 'mobx-react-lite';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';

/** A list without rows, once the club's members are known. */
export const Nobody = observer(({ clubId }: { clubId: string }) =>
  createStores().clubMemberListStore.getClubMembers(clubId).length ? (
    <EmptyList type={EmptyListIconType.People} text={translate('noContact').trim()} />
  ) : null,
);
