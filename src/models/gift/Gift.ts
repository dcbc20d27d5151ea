/** The box in which a gift arrives. */
export enum GiftBoxLevel {
  Red = 1,
  Gold = 2,
  Black = 3,
}

/** One gift of the catalogue. */
export interface GiftItem {
  id: number;
  name: string;
  name_en: string;
  name_en_complex: string;
  image: string;
  /** The price of one gift, in diamonds. */
  value: number;
  /** Known on the phone only: the gift is marked as new. */
  isNew?: boolean;
}

/** A gift that came with a friend request. */
export interface Gift {
  id: number | string;
  image: string;
  number: number;
  name: string;
  name_en?: string;
  name_en_complex?: string;
  /** Tickets for each piece. */
  value: number;
  /** Milliseconds. */
  created_at: number;
}
