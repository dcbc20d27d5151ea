import { action, makeObservable, observableRef } from 'mobx';
import type { ClubMsg } from '../../models/club';

/** The newest entries of the club message centre, as the database holds them. */
export class ClubMessageStore {
  clubMsgs: ClubMsg[] = [];

  constructor() {
    makeObservable(this, {
      clubMsgs: observableRef,
      updateClubMsgs: action,
      emptyClubMsgs: action,
      cleanMsgs: action,
    });
  }

  updateClubMsgs(clubMsgs: ClubMsg[]): void {
    this.clubMsgs = clubMsgs;
  }

  /** All entries were deleted. */
  emptyClubMsgs(): void {
    this.clubMsgs = [];
  }

  /** The member signs out. */
  cleanMsgs(): void {
    this.clubMsgs = [];
  }
}
