import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { invitePrizeApi } from '../../api/invitePrizeApi';
import { Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { translate } from '../../i18n/translate';
import { Inviter } from './Inviter';

/** Who brought the member here. */
export default observer(function MineInviter() {
  const [inviter, setInviter] = useState<Awaited<ReturnType<typeof invitePrizeApi.getInvitedInfo>>>();
  useEffect(() => {
    invitePrizeApi.getInvitedInfo().then(setInviter, () => {}); // counts as nobody
  }, []);
  return (
    <Screen>
      <Row text={translate('myInviter').trim()} value={<Inviter user={inviter} />} />
    </Screen>
  );
});
