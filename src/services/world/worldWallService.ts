import { createStores } from '../../core/registry';

interface WallNotice {
  /** 1 for a comment, otherwise a like. */
  type: number;
  comment?: { user: { avatar: string } };
  like?: { user: { avatar: string }; like_num?: number };
}

export const worldWallService = {
  /** Somebody commented on or liked a post of the member's. */
  addMyWorldWallMsgNum({ type, comment, like }: WallNotice): void {
    const avatar = (Number(type) === 1 ? comment : like)?.user.avatar ?? '';
    createStores().bubbleStore.addMyWorldWallMsgNum(avatar, like?.like_num ?? 1);
  },
};
