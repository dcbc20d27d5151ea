import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { ClubInfo } from '../../models/club';
import { diamondsInWords, isPaidByOwner, yuanToDiamonds } from '../wallet/amounts';

/** The number of members who get the daily red packet: all except the owner, or the first one to come. */
export const receiversIn = (club: Pick<ClubInfo, 'member_num'> | null): number =>
  Math.max(1, Number(club?.member_num ?? 0) - 1);

/** What the daily red packets of a club cost together, and whose diamonds they are if not the member's own. */
export function dailyCost(club: ClubInfo): string | undefined {
  const num = receiversIn(club);
  const diamonds = yuanToDiamonds(club.packet_money ?? 0) * num;
  if (!diamonds) return undefined; // also while the rate isn't known
  const cost = format(translate('dailyCost'), { price: diamondsInWords(diamonds), num });
  return isPaidByOwner(String(club.id)) ? `${cost}\n${translate('ownerPays')}` : cost;
}
