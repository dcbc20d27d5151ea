import { partyApi } from '../../../api/partyApi';
import { type Flag, isYes } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { ChatType } from '../../../models/chat/enums';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { bestEffort, handleRefusals } from './refused';

/** Marks the member as removed from the party when the service says that she is no guest any more. */
const markIfRemoved = <Answer>(partyId: string, call: Promise<Answer>): Promise<Answer> =>
  handleRefusals(call, { '403 U R Not Member': () => createStores().partyChatStore.kickout(partyId) });

export const partyActions = {
  async setPartyTop(partyId: string, flag: Flag): Promise<void> {
    const { partyChatStore, privateChatHistoryStore } = createStores();
    const call = partyApi.modifyChatSetting(partyId, { flag_top: flag });
    const { apiServerTime } = await markIfRemoved(partyId, call);
    const time = Number(apiServerTime) || TimeUtils.now();
    await bestEffort(partyChatStore.setFlagTop(partyId, flag));
    await bestEffort(privateChatHistoryStore.setTop(partyId, isYes(flag), time, ChatType.Party));
  },

  async setPartyMask(partyId: string, flag: Flag): Promise<void> {
    await markIfRemoved(partyId, partyApi.modifyChatSetting(partyId, { flag_no_disturb: flag }));
    await bestEffort(createStores().partyChatStore.setFlagNoDisturb(partyId, flag));
  },

  async quitParty(partyId: string): Promise<void> {
    await markIfRemoved(partyId, partyApi.cancelParty(partyId, { action: 1 }));
    const { partyChatStore } = createStores();
    await bestEffort(partyChatStore.kickout(partyId));
    await bestEffort(partyChatStore.remove(partyId));
  },
};
