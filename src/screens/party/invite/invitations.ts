import { partyApi } from '../../../api/partyApi';
import { observed } from '../../../core/observed';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { pageInFront, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { ChatStatus, ChatSystemMsgType, ChatType } from '../../../models/chat';
import { chatBuilder } from '../../../models/chat/chatBuilder';
import { type PartyInviteFailure, PartyType } from '../../../models/party';
import { chatBaseService } from '../../../services/chat/chatBaseService';
import { getParty } from '../../../services/chat/getParty';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

const reasons: Record<string, TextKey | undefined> = {
  'User Banned': 'otherHasBeenBanned',
  'Not Friend': 'otherDoesNotYourFriend',
  'Club Banned': 'clubIsFrozen',
  'Club frozen': 'clubWasPutInFreeze',
  'Not Club Member': 'noneClub',
};

/** A friend or a club that can be invited to a party. */
export interface Invited {
  id: string;
  name: string;
}

/** The selected friends or clubs, and those that the service has refused. */
class Choice {
  chosen: readonly Invited[] = [];
  private refused: readonly PartyInviteFailure[] = [];
  /** The only one that can be invited, if there is such a limit. */
  private only?: string = undefined;

  constructor() {
    observed(this, 'toggle', 'settle', 'limitTo');
  }

  has = (id: string): boolean => this.chosen.some((one) => sameId(one.id, id));

  toggle(one: Invited): void {
    const others = this.chosen.filter(({ id }) => !sameId(id, one.id));
    this.chosen = this.has(one.id) ? others : [...this.chosen, one];
  }

  limitTo(id: string): void {
    this.only = id;
    this.chosen = this.chosen.filter((one) => sameId(one.id, id));
  }

  /**
   * Returns why a friend or club can't be invited. Reasons that the app doesn't know are shown as the service
   * sends them.
   */
  reasonFor(id: string): string | undefined {
    if (this.only && !sameId(id, this.only)) return translate('onlyClub');
    const phrase = this.refused.find((failure) => sameId(failure.id, id))?.error_message;
    const key = phrase && reasons[phrase];
    return key ? translate(key) : phrase;
  }

  /**
   * Deselects the friends or clubs whose invitations were sent. Returns those that the service has refused.
   */
  settle(sent: readonly Invited[], failures: PartyInviteFailure[]): readonly Invited[] {
    this.refused = [...this.refused, ...failures];
    this.chosen = this.chosen.filter((one) => !sent.includes(one));
    return sent.filter(({ id }) => failures.some((failure) => sameId(failure.id, id)));
  }
}

const idsOf = (list: readonly Invited[]) => list.map(({ id }) => id).join(',');

/** The state of the invitation page of a party. */
export class PartyInvitations {
  readonly friends = new Choice();
  readonly clubs = new Choice();

  constructor(private readonly partyId: string) {}

  get count(): number {
    return this.friends.chosen.length + this.clubs.chosen.length;
  }

  /** Members of other clubs couldn't come to a club's own party. */
  async limitClubs(): Promise<void> {
    const { type, club_id } = await partyApi.getPartyDetail(this.partyId);
    if (type === PartyType.club && club_id) this.clubs.limitTo(String(club_id));
  }

  /** Sends the invitations. Resolves when the member has closed the message about the result. */
  async send(): Promise<void> {
    if (!this.count) return;
    const isHere = pageInFront();
    const [friends, clubs] = [this.friends.chosen, this.clubs.chosen];
    const invited = { party_id: this.partyId, users: idsOf(friends), clubs: idsOf(clubs) };
    const answer = await underLateLoading(() => partyApi.inviteParty(invited)).catch((failure) => {
      tellRefusal(failure, { 'Party Status Wrong': 'partyIsOver' }, 'outTimeContent');
    });
    if (!answer) return;

    const refusedFriends = this.friends.settle(friends, answer.fail_users);
    const refused = [...refusedFriends, ...this.clubs.settle(clubs, answer.fail_clubs)];
    const reached = friends.filter((friend) => !refusedFriends.includes(friend));
    // If the invitations can't be stored on this phone, they were sent all the same.
    await this.keep(reached.map(({ id }) => id)).catch(() => {});

    if (refused.length === friends.length + clubs.length) ui.toast(translate('inviteSendFailed'));
    else if (refused.length) {
      const names = refused.map(({ name }) => name).join('、');
      const text = `${translate('invitationsSentParty')}${translate('comma')}${names}${translate('invitationsError')}`;
      if (isHere()) await ui.ask(dialogOf('invitationsSent', { text }, 'submit'));
      else ui.toast(`${translate('inviteSendFailed')}: ${names}`);
    } else await OverlayUtil.showPaySuccess(translate('inviteSuccessfully'), isHere());
  }

  /** Stores the invitations in the member's own chats, because the service sends them only to the friends. */
  private async keep(friends: string[]): Promise<void> {
    const { privateChatStore, selfStore } = createStores();
    const { name, small_pic_url } = getParty(this.partyId) ?? {};
    if (!name || !friends.length) return; // without the party's name there is no invitation to show
    const content = {
      type: ChatSystemMsgType.PartyInvite,
      data: { party: { id: this.partyId, name, small_pic_url } },
    };
    const self = selfStore.userInfo!.id;
    const chats = friends.map((id) =>
      chatBuilder.buildSystem(id, ChatType.Private, self, content, undefined, ChatStatus.Success),
    );
    await chatBaseService.onReceive(privateChatStore, chats, false);
  }
}
