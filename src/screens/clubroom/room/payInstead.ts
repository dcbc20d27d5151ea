import type { GameForm, PacketForm } from '../../../services/chat/actions/packets';
import { type Refusals, shortBalance } from '../../../services/refusal/tellRefusal';
import { packet } from '../../../services/spending/packets';
import { spend } from '../../../services/spending/spend';
import { frozen } from '../refusals';

const refusals: Refusals = {
  ...frozen,
  'Diamond Not Enough': shortBalance('hongbaoAmount', 'purchaseNow'),
  'Game Exists': { title: 'AdventureDoing', content: 'AdventureDoingContent', button: 'waitAgain' },
  'Muti People Unable Pass': 'advTaskDeliverErrorText',
};

/** A packet for the club in place of an answer. True when it is paid. */
export async function payInstead(form: PacketForm | GameForm, price: number): Promise<boolean> {
  const { paid } = await spend(packet, form, price, { loading: true, refusals, otherwise: 'outTimeContent' });
  return paid;
}
