import { reaction } from 'mobx';
import { useCallback, useEffect, useState } from 'react';
import { createStores } from '../../core/registry';
import type { UserBase } from '../../models/user/UserBase';
import { useRetryOnReconnect } from '../useRetryOnReconnect';

export type SomeUser = Partial<UserBase> & { id: string };

const keyOf = ({ id, avatar, nickname, vip }: SomeUser) => [id, avatar, nickname, vip].join('|');

/**
 * Returns a member's latest record: the given one if it is complete, otherwise what the app knows about the
 * member. `undefined` until her picture is known.
 */
export function useUser(given: SomeUser): UserBase | undefined {
  const { userStore } = createStores();
  const { id } = given;
  const key = keyOf(given);
  const [latest, setLatest] = useState<{ key: string; user: UserBase }>();

  const complete = given as UserBase;
  const known = userStore.checkUserBase(complete) || !id ? undefined : userStore.syncGetUser(id);
  const shown =
    latest?.key === key
      ? latest.user
      : [known, complete].find((user) => user && userStore.checkUserIdAndAvatar(user));

  const isUnknown = shown === undefined;
  const ask = useCallback(() => void userStore.backendGetUser(id, true), [userStore, id]);
  useRetryOnReconnect(isUnknown && Boolean(id), ask);
  useEffect(() => {
    const take = (user: UserBase | undefined) => {
      if (user && String(user.id) === String(id) && userStore.checkUserBase(user)) setLatest({ key, user });
    };
    // The record may have arrived between the render and this effect.
    if (isUnknown && id) take(userStore.syncGetUser(id));
    return reaction(() => userStore.userBaseChange, take);
  }, [userStore, id, key, isUnknown]);

  return shown;
}
