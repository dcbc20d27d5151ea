import type { Routes } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { BackendConfig } from '../../models/backendConfig';
import { PackType } from '../../models/chat';

type Kind = Routes['SendPacket']['type'];

/** The largest sum of a packet, in yuan. */
const mostMoney = 1_000_000;
/** The sum from which on the app offers to share a packet on WeChat, in yuan. */
export const worthSharing = 1000;

interface Limits {
  leastMoney: number;
  /** The largest number of shares of a packet; 0 while its sum is missing or too small for any. */
  mostShares: number;
}

export const kinds: Record<Kind, { leastMoney: number; button: TextKey }> = {
  [PackType.Reward]: { leastMoney: 10, button: 'sendToClub' },
  [PackType.World]: { leastMoney: 1000, button: 'sendToWorldChannel' },
  [PackType.PartyReward]: { leastMoney: 10, button: 'sendHongbaoToGroup' },
  [PackType.Adventure]: { leastMoney: 100, button: 'launchAdventure' },
};

/** Returns the limits of a packet. `people` is the number of possible receivers, once it is known. */
export function limitsOf(kind: Kind, money: number, people = 100, config?: BackendConfig): Limits {
  const { leastMoney } = kinds[kind];
  if (kind === PackType.Adventure) return { leastMoney, mostShares: Math.min(people, 10) };
  if (kind !== PackType.World) return { leastMoney, mostShares: people };
  const most = config?.world_packet_max_num ?? Number.POSITIVE_INFINITY;
  return { leastMoney, mostShares: Math.min(Math.floor(money / 10), most) };
}

export function warningsOf(money: string, count: string, { leastMoney, mostShares }: Limits): string[] {
  const warnings: string[] = [];
  if (Number(money) > mostMoney) warnings.push(translate('canNotExceed100Million'));
  if (money && Number(money) < leastMoney)
    warnings.push(translate('hongbaoAmountShallNoLessThat') + leastMoney + translate('yuan'));
  if (count && mostShares && Number(count) > mostShares)
    warnings.push(
      translate('numberHongbaoShallNoMoreThan1') + mostShares + translate('numberHongbaoShallNoMoreThan2'),
    );
  return warnings;
}
