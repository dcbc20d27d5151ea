import type { GameForm, PacketForm } from '../../../services/chat/actions/packets';
import { type Refusals, shortBalance } from '../../../services/refusal/tellRefusal';
import { packet } from '../../../services/spending/packets';
import { type Cost, type PaymentQuestion, spend } from '../../../services/spending/spend';

const refusals: Refusals = {
  'Diamond Not Enough': shortBalance('hongbaoAmount', 'purchaseNow'),
  'Task Is Over': 'missionExpired',
};

/** Pays a red packet for the club instead of answering a task or game. Resolves to whether it was paid. */
export async function payInstead(
  form: PacketForm | GameForm,
  cost: Cost,
  question: PaymentQuestion,
): Promise<boolean> {
  const way = { question, loading: true, refusals, otherwise: 'outTimeContent' } as const;
  const { paid } = await spend(packet, form, cost, way);
  return paid;
}
