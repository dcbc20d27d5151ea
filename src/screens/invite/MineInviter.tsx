import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { invitePrizeApi } from '../../api/invitePrizeApi';
import { Row } from '../../components/Rows';
import { LoadingPage } from '../../components/screen/LoadingPage';
import { Screen } from '../../components/screen/Screen';
import { translate } from '../../i18n/translate';
import { Inviter } from './Inviter';

/** Who brought the member here. */
export default observer(function MineInviter() {
  const [inviter, setInviter] = useState<Awaited<ReturnType<typeof invitePrizeApi.getInvitedInfo>>>();
  const [failure, setFailure] = useState<unknown>();
  const load = useCallback(() => {
    setFailure(undefined);
    invitePrizeApi.getInvitedInfo().then(setInviter, setFailure);
  }, []);
  useEffect(load, [load]);
  if (!inviter) return <LoadingPage failure={failure} onRetry={load} />;
  return (
    <Screen>
      <Row text={translate('myInviter').trim()} value={<Inviter user={inviter} />} />
    </Screen>
  );
});
