import { sameId } from '../../core/sameId';
import type { LifestyleCollector } from '../../models/lifestyle';
import type { SelfInfo } from '../../models/user';

/**
 * Adds the signed-in member to those who want to go to a merchant, or removes her. `count` is the number of
 * all these members, `list` holds only the first few.
 */
export function collectedBy(
  { id, avatar, nickname, vip }: SelfInfo,
  wants: boolean,
  list: LifestyleCollector[] = [],
  count = 0,
): { list: LifestyleCollector[]; count: number } {
  const others = list.filter(({ user_id }) => !sameId(user_id, id));
  const was = others.length < list.length;
  const self = { user_id: String(id), avatar: avatar ?? '', nickname, vip };
  return {
    list: wants ? [self, ...others] : others,
    count: count + Number(wants && !was) - Number(!wants && was),
  };
}
