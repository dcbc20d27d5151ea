import { createStores } from '../../core/registry';
import type { PartyChatInfoDto } from '../../models/party';

/** What the phone knows of a party whose chat the member is in. */
export const getParty = (partyId: string): PartyChatInfoDto | undefined =>
  createStores().partyChatStore.getPartyChatInfo(partyId);
