import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { partyApi } from '../../../api/partyApi';
import { NoContacts } from '../../../components/list/EmptyList';
import { RowList } from '../../../components/list/RowList';
import { Screen } from '../../../components/screen/Screen';
import { TickerRoom } from '../../../components/screen/TickerRoom';
import { useScreen } from '../../../components/screen/useScreen';
import { MemberRow } from '../../../components/user/MemberRow';
import { type PageProps, type Routes, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { PartyMember } from '../../../models/party';
import { underLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { isMe } from '../../../services/user/isMe';
import { toggled } from '../../../utils/collections';
import { sameId } from '../../../utils/sameId';
import { asksTwice } from '../asksTwice';

type Params = Routes['PartyRemoveMemberScreen'];

/** Nobody removes the owner, or himself. */
function removable({ userInfoArray, ownerId }: Params): PartyMember[] {
  return userInfoArray.filter(({ user }) => !sameId(user.id, ownerId) && !isMe(user.id));
}

/** The leaders of a party choose who is to leave it. */
export default observer(function PartyRemoveMemberScreen({
  route: { params },
}: PageProps<'PartyRemoveMemberScreen'>) {
  const screen = useScreen();
  const [members, setMembers] = useState(() => removable(params));
  const [chosen, setChosen] = useState<string[]>([]);

  const remove = async () => {
    if (!(await asksTwice('removeParty', 'removePartyDesc', 'no', 'removeParty'))) return;
    await underLoading(async () => {
      try {
        await partyApi.kick({ party_id: params.partyId, user_id: chosen.join(',') });
      } catch (failure) {
        tellRefusal(failure, {}, 'outTimeContent');
        return;
      }
      ui.toast(translate('removeSuccessfully'), 'success');
      setMembers((old) => old.filter(({ user }) => !chosen.includes(user.id)));
      setChosen([]);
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
        ListEmptyComponent={<NoContacts />}
      />
    </Screen>
  );
});
