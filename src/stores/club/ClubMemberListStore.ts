import { action, makeObservable, observableRef } from 'mobx';
import type { ClubUser } from '../../models/club';

/** The members of each club whose members were asked for. Their loading is not built yet. */
export class ClubMemberListStore {
  clubsMembersMap: Record<string, ClubUser[]> = {};

  constructor() {
    makeObservable(this, { clubsMembersMap: observableRef, clearClubsMembers: action });
  }

  clearClubsMembers(): void {
    this.clubsMembersMap = {};
  }
}
