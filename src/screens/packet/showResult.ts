import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { PacketContent } from '../../models/chat/content';
import { PackType } from '../../models/chat/enums';
import { PacketDetail } from '../../services/wallet/PacketDetail';

interface Options {
  /** Whose answers to the questionnaire; the reader's own unless it says otherwise. */
  userId?: string;
  /** Offers to show the packet to others. */
  share?: boolean;
}

/** What came of a packet: the answers of the questionnaire that it rewards, or who has which share. */
export async function showResult(packet: PacketContent, { userId, share }: Options = {}): Promise<void> {
  const { type, packId, questionId: questionnaireId = '', money: matchPacketNumber } = packet;
  if (type !== PackType.Match) return PacketDetail.navigate(packId!, { redPacketShareFlag: share });
  const user = userId ?? createStores().selfStore.userInfo!.id;
  ui.open('WorldQuestionResultDetailScreen', { questionnaireId, userId: user, matchPacketNumber });
}
