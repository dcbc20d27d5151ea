import { type ReceivedPacketRecord, rechargeApi, type SentPacketRecord } from '../../api/rechargeApi';
import { PagedList } from '../paging/PagedList';
import { recordList } from '../paging/recordList';

/** The red packets that the member sent, and those that the member opened. */
export class SentPocketsRequestStore {
  readonly sent = new PagedList<SentPacketRecord>({
    load: ({ pos, limit }) => rechargeApi.getPackList(pos, limit, 'send'),
    keyOf: ({ id }) => id,
    firstMayBeShort: true,
  });
  readonly received = recordList<ReceivedPacketRecord>(
    (pos, limit) => rechargeApi.getPackList(pos, limit, 'receive'),
    ({ type, receive_ticket, receive_at, user }) => [receive_at, receive_ticket, type, user.id],
  );
}
