import { observable } from 'mobx';
import { clubApi, type InviteResult } from '../../../api/clubApi';
import { friendApi } from '../../../api/friendApi';
import { observed } from '../../../core/observed';
import { sameId } from '../../../core/sameId';
import type { TextKey } from '../../../i18n/keys';
import { inChinese, translate } from '../../../i18n/translate';
import type { Friend, FriendGroup } from '../../../models/friend';

const reasons: Record<string, TextKey | undefined> = {
  'Already In Club': 'joinedInYourClubShort',
  'Club Num Limit': 'otherMaxClubNumWarning',
};

/** The friends selected for an invitation to a club, and why some could not be invited. */
export class ClubInvitations {
  /** Friends who aren't in the club yet, grouped by initial letter; `undefined` until loaded. */
  groups: FriendGroup[] | undefined = undefined;
  readonly selected = observable.set<string>();
  readonly errors = observable.map<string, string>();

  constructor(private readonly clubId: string) {
    observed(this, 'take', 'toggle', 'answered');
  }

  private take(groups: FriendGroup[]): void {
    this.groups = groups;
    for (const marked of [this.selected, this.errors])
      for (const id of [...marked.keys()]) if (!this.friend(id)) marked.delete(id);
  }

  load = async (): Promise<void> => {
    const [friends, members] = await Promise.all([
      friendApi.getFriendList(),
      clubApi.getClubMemberList(this.clubId, 0, 0),
    ]);
    const inside = new Set(members.list.map(({ id }) => String(id)));
    const outside = friends.list.map(({ group, items }) => ({
      group,
      items: items.filter(({ user_id }) => !inside.has(String(user_id))),
    }));
    this.take(outside.filter(({ items }) => items.length > 0));
  };

  toggle = (id: string): void => {
    if (!this.selected.delete(id)) this.selected.add(id);
  };

  /** Invites the selected friends. Resolves to an error text, or `undefined` when all were invited. */
  async send(): Promise<string | undefined> {
    return this.answered(await clubApi.batchInviteIntoClub([...this.selected], this.clubId));
  }

  answered(results: InviteResult[]): string | undefined {
    for (const id of this.selected) this.errors.delete(id);
    this.selected.clear();
    const refused = results.filter(({ result }) => result !== 'success');
    for (const { user_id, error_message = '' } of refused)
      this.errors.set(String(user_id), translate(reasons[error_message] ?? 'pleaseContactUs'));
    return refused.length
      ? summaryOf(refused.map(({ user_id }) => this.friend(user_id)?.nickname ?? ''))
      : undefined;
  }

  private friend(id: string): Friend | undefined {
    return this.groups?.flatMap(({ items }) => items).find(({ user_id }) => sameId(user_id, id));
  }
}

/** Returns the error text about friends who can't be invited. It names two of them at most. */
const summaryOf = (names: string[]): string =>
  [translate('canNotInvite'), names.slice(0, 2).join('、')].join(inChinese() ? '' : ' ') +
  (names.length > 2 ? translate('these2Persons') : '');
