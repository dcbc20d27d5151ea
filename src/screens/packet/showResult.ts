import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { PacketContent } from '../../models/chat/content';
import { PackType } from '../../models/chat/enums';
import { PacketDetail } from '../../services/wallet/PacketDetail';

interface Options {
  /** The member whose answers to the questionnaire are shown; by default the signed-in member. */
  userId?: string;
  /** Offers to show the packet to others on WeChat. */
  share?: boolean;
}

/** Opens the result of a packet: the answers to the questionnaire that it rewards, or the list of shares. */
export async function showResult(packet: PacketContent, { userId, share }: Options = {}): Promise<void> {
  const { type, packId, questionId: questionnaireId = '', money: matchPacketNumber } = packet;
  if (type !== PackType.Match) return PacketDetail.navigate(packId!, { redPacketShareFlag: share });
  const user = userId ?? createStores().selfStore.userInfo!.id;
  ui.open('WorldQuestionResultDetailScreen', { questionnaireId, userId: user, matchPacketNumber });
}
