import type { GameForm, PacketForm } from '../../../services/chat/actions/packets';
import { type Refusals, shortBalance } from '../../../services/refusal/tellRefusal';
import { packet } from '../../../services/spending/packets';
import { spend } from '../../../services/spending/spend';

const refusals: Refusals = {
  'Diamond Not Enough': shortBalance('hongbaoAmount', 'purchaseNow'),
};

/** A packet for the club in place of an answer. True when it is paid. */
export async function payInstead(form: PacketForm | GameForm, price: number): Promise<boolean> {
  const { paid } = await spend(packet, form, price, { loading: true, refusals, otherwise: 'outTimeContent' });
  return paid;
}
