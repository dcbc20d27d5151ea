import { type ReceivedPacketRecord, rechargeApi, type SentPacketRecord } from '../../api/rechargeApi';
import { PagedList } from '../paging/PagedList';

/** The red packets that the member sent, and those opened. */
export class SentPocketsRequestStore {
  readonly sent = new PagedList<SentPacketRecord>({
    load: ({ pos, limit }) => rechargeApi.getPackList(pos, limit, 'send'),
    firstMayBeShort: true,
  });
  readonly received = new PagedList<ReceivedPacketRecord>({
    load: ({ pos, limit }) => rechargeApi.getPackList(pos, limit, 'receive'),
    firstMayBeShort: true,
  });
}
