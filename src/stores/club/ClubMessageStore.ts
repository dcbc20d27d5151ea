import { observed } from '../../core/observed';
import type { ClubMsg } from '../../models/club';

/** The newest entries of the club message centre, as the database holds them. */
export class ClubMessageStore {
  clubMsgs: ClubMsg[] = [];

  constructor() {
    observed(this, 'updateClubMsgs', 'emptyClubMsgs', 'cleanMsgs');
  }

  updateClubMsgs(clubMsgs: ClubMsg[]): void {
    this.clubMsgs = clubMsgs;
  }

  /** Called after all entries of the club message centre were deleted. */
  emptyClubMsgs(): void {
    this.clubMsgs = [];
  }

  /** Forgets the entries. A sign-out needn't call this: `resetAtSignOut` clears every store. */
  cleanMsgs(): void {
    this.clubMsgs = [];
  }
}
