import { partyApi } from '../../api/partyApi';
import type { Id } from '../../api/types';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { PartyBase, PartyBody, PartyDetail } from '../../models/party';
import { getParty } from '../chat/getParty';
import { isMe } from '../user/isMe';
import { payable } from './payable';
import { findRow, isSince } from './proof';

export const partyNameOf = async (id: string): Promise<string | undefined> =>
  getParty(id)?.name ?? (await partyApi.getPartyDetail(id).catch(() => undefined))?.name;

export const newParty = payable<PartyBody, object>({
  kind: 'newParty',
  subject: ({ name, appoint_time }) => `${name} at ${appoint_time}`,
  name: ({ name }) => format(translate('theParty'), { name }),
  clubId: ({ club_id }) => club_id,
  send: partyApi.createParty,
  requiredFields: [],
  next: 'partySuccess',
  async find({ name }, payment) {
    const found = await findRow(
      (pos, limit) => partyApi.getPartyList({ pos, limit, type: 2 }),
      (party) => party.name === name && isMe(party.user.id) && isSince(payment, party.created_at),
    );
    return found ? 'yes' : 'no';
  },
});

interface Changed {
  party: PartyDetail;
  /** The diamonds that the party's owner gets back. */
  diamond_change: number;
}

interface Change {
  id: Id;
  body: PartyBase;
  /** The club that the party belongs to, if any. */
  clubId?: string;
}

/** A change of a party, perhaps with a higher reward for its guests. */
export const partyChange = payable<Change, Changed>({
  kind: 'partyChange',
  subject: ({ id, body }) => `${id} ${JSON.stringify(body)}`,
  name: ({ body: { name } }) => format(translate('thePartyChange'), { name }),
  clubId: ({ clubId }) => clubId,
  send: ({ id, body }) => partyApi.modifyParty(id, body),
  requiredFields: ['party'],
  async find({ id, body }) {
    const party = await partyApi.getPartyDetail(id);
    const isChanged = (Object.keys(body) as (keyof PartyBase)[]).every(
      (field) => String(party[field] ?? '') === String(body[field] ?? ''),
    );
    return isChanged ? { found: { party, diamond_change: 0 } } : 'no';
  },
});
