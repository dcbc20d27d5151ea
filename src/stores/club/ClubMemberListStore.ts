import { clubApi } from '../../api/clubApi';
import { rowsIn } from '../../api/rowsIn';
import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import type { ClubMemberType, ClubUser } from '../../models/club';
import { repeatIfChanged } from '../../utils/repeatIfChanged';
import { reuseUnchanged } from '../../utils/reuseUnchanged';
import { sharedRun } from '../../utils/sharedRun';

type RoleChange = Pick<ClubUser, 'id'> & { type: ClubMemberType };

/** The member lists of clubs, as far as they were loaded. */
export class ClubMemberListStore {
  clubsMembersMap: Record<string, ClubUser[]> = {};
  /**
   * The functions that load the members, by club. After an absence, dozens of events about members may arrive
   * at once: they share one request.
   */
  private readonly loads = new Map<string, () => Promise<void>>();

  constructor() {
    observed(this, 'clearClubsMembers', 'setClubMembers');
  }

  clearClubsMembers(): void {
    this.clubsMembersMap = {};
  }

  /** Loads a club's members. Rejects when the request does; the list then stays as it was. */
  async getClubMembersWithApi(clubId: string): Promise<void> {
    if (!clubId) return;
    const load = this.loads.get(clubId) ?? sharedRun(() => this.load(clubId));
    this.loads.set(clubId, load);
    await load();
  }

  private async load(clubId: string): Promise<void> {
    const { list } = await repeatIfChanged(
      () => clubApi.getClubMemberList(clubId, 0, 0),
      () => [this.clubsMembersMap[clubId]],
    );
    const before = this.clubsMembersMap[clubId] ?? none;
    this.setClubMembers(
      clubId,
      reuseUnchanged(before, rowsIn(list), ({ id }) => String(id)),
    );
  }

  setClubMembers(clubId: string, list: ClubUser[] = []): void {
    if (!clubId) return;
    this.clubsMembersMap = { ...this.clubsMembersMap, [clubId]: list };
    createStores().clubInfoStore.setMemberNum(clubId, list.length);
  }

  updateClubMemberStatus(clubId: string, changes: RoleChange[]): void {
    const members = this.clubsMembersMap[clubId];
    if (!members?.length || !changes.length) return;
    const roles = new Map(changes.map(({ id, type }) => [String(id), type]));
    this.setClubMembers(
      clubId,
      members.map((member) => {
        const type = roles.get(String(member.id));
        return type === undefined || type === member.type ? member : { ...member, type };
      }),
    );
  }

  removeClubMember(clubId: string, userId: string): void {
    const members = this.clubsMembersMap[clubId];
    const others = members?.filter(({ id }) => !sameId(id, userId));
    if (others && others.length < members.length) this.setClubMembers(clubId, others);
  }

  /** Returns all members of a club, or those with the role `type`. */
  getClubMembers(clubId: string, type?: ClubMemberType): readonly ClubUser[] {
    const members = this.clubsMembersMap[clubId] ?? none;
    return type === undefined ? members : members.filter((member) => member.type === type);
  }
}

const none: readonly ClubUser[] = [];
