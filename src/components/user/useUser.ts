import { reaction } from 'mobx';
import { useEffect, useState } from 'react';
import { createStores } from '../../core/registry';
import type { UserBase } from '../../models/user/UserBase';

export type SomeUser = Partial<UserBase> & { id: string };

const keyOf = ({ id, avatar, nickname, vip }: SomeUser) => [id, avatar, nickname, vip].join('|');

/**
 * Whom to show: the record given when it is complete, else what the app knows of that member. Follows every change
 * that becomes known while it is on the screen. Nothing until there is a picture.
 */
export function useUser(given: SomeUser): UserBase | undefined {
  const { userStore } = createStores();
  const { id } = given;
  const key = keyOf(given);
  const [news, setNews] = useState<{ key: string; user: UserBase }>();

  useEffect(
    () =>
      reaction(
        () => userStore.userBaseChange,
        (user) => {
          if (user && String(user.id) === String(id) && userStore.checkUserBase(user)) setNews({ key, user });
        },
      ),
    [userStore, id, key],
  );

  if (news?.key === key) return news.user;
  if (userStore.checkUserBase(given as UserBase)) return given as UserBase;
  const known = id ? userStore.syncGetUser(id) : undefined;
  return [known, given as UserBase].find((user) => user && userStore.checkUserIdAndAvatar(user));
}
