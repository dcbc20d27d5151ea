import { observer } from 'mobx-react-lite';
import { invitePrizeApi } from '../../api/invitePrizeApi';
import { Row } from '../../components/Rows';
import { LoadingPage } from '../../components/screen/LoadingPage';
import { Screen } from '../../components/screen/Screen';
import { useLoaded } from '../../components/useLoad';
import { translate } from '../../i18n/translate';
import { Inviter } from './Inviter';

/** Shows who invited the member. */
export default observer(function MineInviter() {
  const [inviter, failure, again] = useLoaded(invitePrizeApi.getInvitedInfo);
  if (!inviter) return <LoadingPage failure={failure} onRetry={again} />;
  return (
    <Screen title={translate('myInviter').trim()}>
      <Row text={translate('myInviter').trim()} value={<Inviter user={inviter} />} />
    </Screen>
  );
});
