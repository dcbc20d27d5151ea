export enum AvatarFrame {
  None = 0,
  Christmas2019 = 1,
}

export enum Gender {
  woman = 0,
  man = 1,
}

/** What chats and lists show of a member; kept on the phone for everybody it has met. */
export interface UserBase {
  id: string;
  nickname: string;
  avatar: string;
  /** The VIP grade. */
  vip: number;
  avatar_frame?: AvatarFrame | null;
}
