import { clubApi } from '../../api/clubApi';
import { rowsIn } from '../../api/rowsIn';
import { observed } from '../../core/observed';
import type { ClubMemberType, ClubUser } from '../../models/club';
import { reuseUnchanged } from '../../utils/reuseUnchanged';
import { sameId } from '../../utils/sameId';
import { sharedRun } from '../../utils/sharedRun';
import { upToDate } from '../../utils/upToDate';

type RoleChange = Pick<ClubUser, 'id'> & { type: ClubMemberType };

/** The members of each club whose members were asked for. A club that was never loaded has no list. */
export class ClubMemberListStore {
  clubsMembersMap: Record<string, ClubUser[]> = {};
  /** After an absence a club may tell of dozens who came and went: one request answers all. */
  private readonly loads = new Map<string, () => Promise<void>>();

  constructor() {
    observed(this, 'clearClubsMembers', 'setClubMembers');
  }

  clearClubsMembers(): void {
    this.clubsMembersMap = {};
  }

  /** Fails as the request does; a list that can't be loaded stays as it was. */
  async getClubMembersWithApi(clubId: string): Promise<void> {
    if (!clubId) return;
    const load = this.loads.get(clubId) ?? sharedRun(() => this.load(clubId));
    this.loads.set(clubId, load);
    await load();
  }

  private async load(clubId: string): Promise<void> {
    const { list } = await upToDate(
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
    if (clubId) this.clubsMembersMap = { ...this.clubsMembersMap, [clubId]: list };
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

  /** Everybody, or those of one role. */
  getClubMembers(clubId: string, type?: ClubMemberType): readonly ClubUser[] {
    const members = this.clubsMembersMap[clubId] ?? none;
    return type === undefined ? members : members.filter((member) => member.type === type);
  }
}

const none: readonly ClubUser[] = [];
