import { clubApi } from '../../api/clubApi';
import { rechargeApi, type SentPacketRecord } from '../../api/rechargeApi';
import { chatDao } from '../../db/chatDao';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat/enums';
import { type GameForm, type PacketForm, packetActions } from '../chat/actions/packets';
import { clubNameOf } from './clubs';
import { partyNameOf } from './parties';
import { payable } from './payable';
import { clockTime, isSince, proofIn } from './proof';

/** Red packets of every kind, and the games that begin with one. */
export const packet = payable({
  kind: 'packet',
  subject: (form: PacketForm | GameForm) => JSON.stringify(form),
  async name(form) {
    const party = 'party_id' in form && form.party_id;
    const name = form.club_id ? await clubNameOf(form.club_id) : party && (await partyNameOf(party));
    return name ? format(translate('hongbaoFor'), { name }) : translate('theHongbao');
  },
  send: packetActions.sendPacket,
  requiredFields: ['id', 'remain_diamond'],
  /** The service sets what the red packet for skipping a club's task costs; for others, the form does. */
  priceNow: async (form, read) =>
    form.type === PackType.Task ? (await clubApi.getClubTaskMoney(form.club_id!)).money : read,

  async find(form, payment) {
    const { list } = await rechargeApi.getPackList(0, 20, 'send');
    let candidates = list.filter((row) => row.type === form.type && isSince(payment, row.send_time));
    if ('club_id' in form && form.club_id) {
      // The club's message about a packet has the id that this phone has given to the payment.
      const { owner, id } = payment;
      const notices = await Promise.all(candidates.map((row) => chatDao.queryChatByPacketId(owner, row.id)));
      if (notices.some((notice) => notice?.id === id)) return 'yes';
      candidates = candidates.filter((_, index) => !notices[index]);
    }
    // Without a sum in the form, the service has set it: then, each packet of this type may be the paid one.
    const isSame = ({ total_money }: SentPacketRecord) =>
      !form.total_money || total_money === Number(form.total_money);
    return proofIn(candidates, isSame, ({ total_money, send_time }) =>
      format(translate('packetShown'), { money: total_money, time: clockTime(send_time) }),
    );
  },
});
