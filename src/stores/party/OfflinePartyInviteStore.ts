import { observed } from '../../core/observed';
import type { ClubInfo } from '../../models/club';
import type { Friend } from '../../models/friend';
import type { PartyInviteFailure } from '../../models/party';
import { sameId } from '../../utils/sameId';

/** Whom a member is about to invite to a party, and whom the service has refused since the page was opened. */
export class OfflinePartyInviteStore {
  selectedFriend: Friend[] = [];
  selectedClub: ClubInfo[] = [];
  errorFriend: PartyInviteFailure[] = [];
  errorClub: PartyInviteFailure[] = [];

  constructor() {
    observed(this, 'toggleFriend', 'toggleClub', 'addErrors', 'clear', 'clearError');
  }

  get getSelectedNum(): number {
    return this.selectedFriend.length + this.selectedClub.length;
  }

  toggleFriend(friend: Friend): void {
    const others = this.selectedFriend.filter(({ user_id }) => !sameId(user_id, friend.user_id));
    const wasChosen = others.length < this.selectedFriend.length;
    this.selectedFriend = wasChosen ? others : [...others, friend];
  }

  toggleClub(club: ClubInfo): void {
    const others = this.selectedClub.filter(({ id }) => !sameId(id, club.id));
    this.selectedClub = others.length < this.selectedClub.length ? others : [...others, club];
  }

  addErrors(friends: PartyInviteFailure[], clubs: PartyInviteFailure[]): void {
    this.errorFriend = [...this.errorFriend, ...friends];
    this.errorClub = [...this.errorClub, ...clubs];
  }

  clear(): void {
    this.selectedFriend = [];
    this.selectedClub = [];
  }

  clearError(): void {
    this.errorFriend = [];
    this.errorClub = [];
  }
}
