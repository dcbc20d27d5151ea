import { partyApi } from '../../api/partyApi';
import { createStores } from '../../core/registry';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { PartyBody } from '../../models/party';
import { sameId } from '../../utils/sameId';
import { payable } from './journal';
import { isSince } from './proof';

export const newParty = payable<PartyBody, object>({
  kind: 'newParty',
  subject: ({ name, appoint_time }) => `${name} at ${appoint_time}`,
  name: ({ name }) => format(translate('theParty'), { name }),
  send: partyApi.createParty,
  reads: [],
  async find({ name }, payment) {
    const me = createStores().selfStore.userInfo?.id;
    const { list } = await partyApi.getPartyList({ pos: 0, limit: 20, type: 2 });
    const isFound = list.some(
      (party) => party.name === name && sameId(party.user.id, me) && isSince(payment, party.created_at),
    );
    return isFound ? 'yes' : 'no';
  },
});
