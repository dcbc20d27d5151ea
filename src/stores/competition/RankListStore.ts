import { action, makeObservable, observableRef } from 'mobx';
import type { UserBase } from '../../models/user';
import { sameId } from '../../utils/sameId';

export interface RankListRow extends Pick<UserBase, 'avatar' | 'nickname' | 'vip'> {
  user_id: string;
  is_new?: number;
  amount: number;
  /** From 1. */
  ranking: number;
}

/** The lists of the most admired members (`tab1`) and of the most generous ones (`tab2`). Not loaded yet. */
export class RankListStore {
  tab1: RankListRow[] = [];
  tab2: RankListRow[] = [];

  constructor() {
    makeObservable(this, { tab1: observableRef, tab2: observableRef, updateUserInfo: action });
  }

  /** Names and avatars on the lists follow what the app learns of a member anywhere. */
  updateUserInfo({ id, avatar, nickname, vip }: UserBase): void {
    const updated = (rows: RankListRow[]) =>
      rows.some((row) => sameId(row.user_id, id))
        ? rows.map((row) => (sameId(row.user_id, id) ? { ...row, avatar, nickname, vip } : row))
        : rows;
    this.tab1 = updated(this.tab1);
    this.tab2 = updated(this.tab2);
  }
}
