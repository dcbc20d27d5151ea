import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { partyApi } from '../../../api/partyApi';
import { NoContacts } from '../../../components/list/EmptyList';
import { RowList } from '../../../components/list/RowList';
import { Waiting } from '../../../components/list/Waiting';
import { Screen } from '../../../components/screen/Screen';
import { TickerRoom } from '../../../components/screen/TickerRoom';
import { useScreen } from '../../../components/screen/useScreen';
import { useLoaded } from '../../../components/useLoad';
import { MemberRow } from '../../../components/user/MemberRow';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PartyMemberType } from '../../../models/party';
import { underLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { isMe } from '../../../services/user/isMe';
import { toggled } from '../../../utils/collections';
import { confirmIrreversible } from '../confirmIrreversible';

/** The page on which the leaders of a party remove guests, but neither the owner nor themselves. */
export default observer(function PartyRemoveMemberScreen({
  route: { params },
}: PageProps<'PartyRemoveMemberScreen'>) {
  const { partyId } = params;
  const { partyChatStore: store } = createStores();
  const screen = useScreen();
  const [chosen, setChosen] = useState<string[]>([]);
  const [loaded, failure, again] = useLoaded(() => partyApi.getPartyMemberList(partyId), [partyId]);
  const isOwner = (id: string) => store.getPartyMemberType(partyId, id) === PartyMemberType.Owner;
  const members = loaded?.list.filter(({ user }) => user && !isOwner(user.id) && !isMe(user.id));

  const remove = async () => {
    if (!(await confirmIrreversible('removeParty', 'removePartyDesc', 'no', 'removeParty'))) return;
    await underLoading(async () => {
      try {
        await partyApi.kick({ party_id: partyId, user_id: chosen.join(',') });
      } catch (failure) {
        tellRefusal(failure, {}, 'outTimeContent');
        return;
      }
      ui.toast(translate('removeSuccessfully'), 'success');
      setChosen([]);
      await again();
    });
  };
  return (
    <Screen
      title={translate('removePartyMember')}
      left={{ text: translate('callCancel'), onPress: () => screen.close() }}
      right={{
        text: translate('confirmBtn') + (chosen.length ? `(${chosen.length})` : ''),
        gold: chosen.length > 0,
        disabled: !chosen.length,
        onPress: remove,
      }}
    >
      <RowList
        ListFooterComponent={TickerRoom}
        data={members}
        extraData={chosen}
        keyExtractor={({ user }) => String(user.id)}
        renderItem={({ item: { user } }) => (
          <MemberRow
            user={user}
            selected={chosen.includes(user.id)}
            onPress={() => setChosen(toggled(chosen, user.id))}
          />
        )}
        ListEmptyComponent={members ? <NoContacts /> : <Waiting failure={failure} onRetry={again} />}
      />
    </Screen>
  );
});
