import type { ClubInfo } from '../../models/club';
import { priceText, yuanToDiamonds } from '../wallet/amounts';

/** The number of members who get the daily red packet: all except the owner, or the first one to come. */
export const receiversIn = (club: Pick<ClubInfo, 'member_num'> | null): number =>
  Math.max(1, Number(club?.member_num ?? 0) - 1);

/** What the daily red packets of a club cost together. `undefined` while the rate isn't known. */
export function dailyCost(club: ClubInfo): string | undefined {
  const diamonds = yuanToDiamonds(club.packet_money ?? 0);
  if (!diamonds) return undefined;
  return priceText(diamonds, { text: 'priceDaily', people: receiversIn(club), clubId: String(club.id) });
}
