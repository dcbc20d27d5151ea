export enum AvatarFrame {
  None = 0,
  Christmas2019 = 1,
}

export enum Gender {
  woman = 0,
  man = 1,
}

/** The data of a member that chats and lists show. The phone stores it for each member whom it has shown. */
export interface UserBase {
  id: string;
  nickname: string;
  avatar: string;
  /** The VIP grade. */
  vip: number;
  avatar_frame?: AvatarFrame | null;
}
