import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GoldTextButton } from '../../../components/Button';
import { Heading } from '../../../components/Heading';
import { PagedListView } from '../../../components/list/PagedListView';
import { Screen } from '../../../components/screen/Screen';
import { colors, edge, W } from '../../../components/theme';
import { type PageProps, type Routes, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PartyStatus } from '../../../models/party';
import { Applications } from './applications';
import { ApplicationsContext, PartyApplyItem } from './PartyApplyItem';

type Params = Routes['PartyApplyHandleListScreen'];

/** Who would like to come to a party: its leaders say yes or no. */
export default observer(function PartyApplyHandleListScreen({
  route: { params },
}: PageProps<'PartyApplyHandleListScreen'>) {
  const [applications] = useState(() => new Applications(params.partyId));
  useEffect(() => {
    applications.load();
  }, [applications]);
  return (
    <Screen>
      <ApplicationsContext value={applications}>
        <PagedListView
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
  if (Number(status) === PartyStatus.Ended) ui.toast(translate('partyOverCanNotInvite'));
  else if (Number(status) === PartyStatus.Canceled) ui.toast(translate('partyCanceledCanNotInvite'));
  else ui.open('InviteOthersScreen', { partyId }, `InviteOthersScreen${partyId}`);
}

const Nobody = observer((params: Params) => {
  const isWaiting = Number(params.status) === PartyStatus.UnderCheck;
  return (
    <View>
      <Heading
        text={translate(isWaiting ? 'confirmRegistrationInformationEvent' : 'confirmRegistrationInformation')}
      />
      <View style={styles.none}>
        <Text style={styles.title}>{translate('noneReceivedAnyApplication')}</Text>
        <Text style={styles.text}>
          {translate(isWaiting ? 'partyPinnedToTheOffline' : 'InviteFriendOrClubMembersJoinParty')}
        </Text>
        {!isWaiting && (
          <GoldTextButton btnText={translate('inviteFriends')} pressCallback={() => invite(params)} />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  none: { alignItems: 'center', paddingTop: 90 * W, paddingHorizontal: edge },
  title: { fontSize: 18 * W, fontWeight: '600', color: colors.words },
  text: {
    marginTop: 10 * W,
    marginBottom: 80 * W,
    fontSize: 14 * W,
    lineHeight: 21 * W,
    textAlign: 'center',
    color: colors.softWords,
  },
});
