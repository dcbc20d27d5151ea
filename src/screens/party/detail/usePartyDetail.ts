import { useState } from 'react';
import { partyApi } from '../../../api/partyApi';
import { useChange } from '../../../components/useChange';
import { useFreshLoad } from '../../../components/useLoad';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import type { PartyDetail, PartyMember } from '../../../models/party';

interface Shown {
  party: PartyDetail;
  guests: PartyMember[];
}

/** Adds or removes a guest. New guests are put first, and nobody is listed twice. */
function changedGuests(shown: Shown, type: 'add' | 'remove', item: PartyMember): Shown {
  const others = shown.guests.filter(({ id }) => !sameId(id, item.id));
  const isThere = others.length < shown.guests.length;
  if (isThere === (type === 'add')) return shown;
  const join_num = shown.party.join_num + (type === 'add' ? 1 : -1);
  return { party: { ...shown.party, join_num }, guests: type === 'add' ? [item, ...shown.guests] : others };
}

/** Loads a party with its guests, and applies changes made on other pages at once. */
export function usePartyDetail(partyId: string) {
  const [shown, setShown] = useState<Shown>();
  const [failure, again] = useFreshLoad(async () => {
    const [party, guests] = await Promise.all([
      partyApi.getPartyDetail(partyId),
      partyApi.getPartyMemberList(partyId),
    ]);
    createStores().offlinePartyTablistStore.refresh(party);
    // Leave out the party's owner, whom the service lists among the guests.
    setShown({ party, guests: (guests.list ?? []).filter(({ user }) => !sameId(user.id, party.user.id)) });
  }, [partyId]);
  useChange(eventConfig, 'partyChangedEvent', (event) => event?.id === partyId && again());
  useChange(eventConfig, 'partyMemberListUIEvent', (event) => {
    if (event?.partyId === partyId) setShown((old) => old && changedGuests(old, event.type, event.item));
  });
  useChange(eventConfig, 'partyModifySuccessfully', (event) => {
    if (sameId(event?.party.id, partyId))
      setShown((old) => old && { ...old, party: { ...old.party, ...event?.party } });
  });

  return { ...shown, failure, again };
}
