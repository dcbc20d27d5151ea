import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Heading } from '../../../components/Heading';
import { EmptyList } from '../../../components/list/EmptyList';
import { PagedListView } from '../../../components/list/PagedListView';
import { Screen } from '../../../components/screen/Screen';
import { W } from '../../../components/theme';
import { useChange } from '../../../components/useChange';
import { eventConfig } from '../../../core/eventConfig';
import { type PageProps, type Routes, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PartyStatus } from '../../../models/party';
import { getParty } from '../../../services/chat/getParty';
import { Applications } from './applications';
import { ApplicationsContext, PartyApplyItem } from './PartyApplyItem';

type Params = Routes['PartyApplyHandleListScreen'];

/** The applications to a party, which its leaders accept or refuse. */
export default observer(function PartyApplyHandleListScreen({
  route: { params },
}: PageProps<'PartyApplyHandleListScreen'>) {
  const [applications] = useState(() => new Applications(params.partyId));
  useChange(eventConfig, 'partyChangedEvent', (event) => {
    if (event?.id === params.partyId && getParty(event.id)?.unReadApplyNum) applications.catchUp();
  });
  return (
    <Screen>
      <ApplicationsContext value={applications}>
        <PagedListView
          loads
          paged={applications}
          Row={PartyApplyItem}
          keyOf={({ id }) => id}
          ListHeaderComponent={
            applications.list.length ? <Heading text={translate('confirmRegistrationInformation')} /> : null
          }
          empty={<Nobody {...params} />}
          footerTexts={{ noMoreData: translate('noMoreParty') }}
        />
      </ApplicationsContext>
    </Screen>
  );
});

function invite({ partyId, status }: Params): void {
  if (status === PartyStatus.Ended) ui.toast(translate('partyOverCanNotInvite'));
  else if (status === PartyStatus.Canceled) ui.toast(translate('partyCanceledCanNotInvite'));
  else ui.open('InviteOthersScreen', { partyId });
}

const Nobody = observer((params: Params) => {
  const isWaiting = params.status === PartyStatus.UnderCheck;
  return (
    <View>
      <Heading
        text={translate(isWaiting ? 'confirmRegistrationInformationEvent' : 'confirmRegistrationInformation')}
      />
      <EmptyList
        title={translate('noneReceivedAnyApplication')}
        text={translate(isWaiting ? 'partyPinnedToTheOffline' : 'InviteFriendOrClubMembersJoinParty')}
      >
        {!isWaiting && (
          <Button
            outlined
            text={translate('inviteFriends')}
            onPress={() => invite(params)}
            style={styles.invite}
          />
        )}
      </EmptyList>
    </View>
  );
});

const styles = StyleSheet.create({ invite: { alignSelf: 'stretch', marginTop: 64 * W } });
