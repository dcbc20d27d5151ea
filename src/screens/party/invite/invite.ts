import { partyApi } from '../../../api/partyApi';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { ChatStatus, ChatSystemMsgType, ChatType } from '../../../models/chat';
import { chatBuilder } from '../../../models/chat/chatBuilder';
import type { PartyInviteFailure } from '../../../models/party';
import { chatBaseService } from '../../../services/chat/chatBaseService';
import { getParty } from '../../../services/chat/getParty';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { sameId } from '../../../utils/sameId';

const reasons: Record<string, TextKey | undefined> = {
  'User Banned': 'otherHasBeenBanned',
  'Not Friend': 'otherDoesNotYourFriend',
  'Club Banned': 'clubIsFrozen',
  'Club frozen': 'clubWasPutInFreeze',
  'Not Club Member': 'noneClub',
};

/** Why somebody was not invited; a phrase that the app doesn't know speaks for itself. */
export function reasonFor(failures: PartyInviteFailure[], id: string | number): string | undefined {
  const phrase = failures.find((failure) => sameId(failure.id, id))?.error_message;
  if (phrase === undefined) return undefined;
  const key = reasons[phrase];
  return key ? translate(key) : phrase;
}

/** The service tells the friends only: here the invitation stands in the own conversations too. */
async function keepInvitations(partyId: string, friends: string[]): Promise<void> {
  const { privateChatStore, selfStore } = createStores();
  const { name, small_pic_url } = getParty(partyId) ?? {};
  if (!name) return; // an invitation to nothing says nothing
  const content = {
    type: ChatSystemMsgType.PartyInvite,
    data: { party: { id: partyId, name, small_pic_url } },
  };
  const self = selfStore.userInfo!.id;
  const chats = friends.map((id) =>
    chatBuilder.buildSystem(id, ChatType.Private, self, content, undefined, ChatStatus.Success),
  );
  await chatBaseService.onReceive(privateChatStore, chats, false);
}

/** Sends the invitations; resolves when the member has read what came of them. */
export async function invite(partyId: string): Promise<void> {
  const isHere = pageInFront();
  const store = createStores().offlinePartyInviteStore;
  const { selectedFriend: friends, selectedClub: clubs } = store;
  if (!store.getSelectedNum) return;
  const invited = {
    party_id: partyId,
    users: friends.map(({ user_id }) => user_id).join(','),
    clubs: clubs.map(({ id }) => id).join(','),
  };
  const answer = await underLateLoading(() => partyApi.inviteParty(invited)).catch((failure) => {
    tellRefusal(failure, {}, 'outTimeContent');
  });
  if (!answer) return;

  const { fail_users, fail_clubs } = answer;
  const isIn = (failures: PartyInviteFailure[], id: string | number) =>
    failures.some((one) => sameId(one.id, id));
  const reached = friends.filter(({ user_id }) => !isIn(fail_users, user_id)).map(({ user_id }) => user_id);
  if (reached.length) await keepInvitations(partyId, reached).catch(() => {}); // they are sent all the same
  store.addErrors(fail_users, fail_clubs);

  const refused = [
    ...friends.filter(({ user_id }) => isIn(fail_users, user_id)).map(({ nickname }) => nickname),
    ...clubs.filter(({ id }) => isIn(fail_clubs, id)).map(({ name }) => name),
  ];
  if (refused.length === friends.length + clubs.length) ui.toast(translate('inviteSendFailed'));
  else if (refused.length && isHere()) {
    const text = `${translate('invitationsSentParty')}${translate('comma')}${refused.join('、')}${translate('invitationsError')}`;
    await ui.ask(dialogOf('invitationsSent', { text }, 'submit'));
  } else {
    const told = refused.length ? 'invitationsSent' : 'inviteSuccessfully';
    await OverlayUtil.showPaySuccess(translate(told), isHere());
  }
  store.clear();
}
