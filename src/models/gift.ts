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
  /** Whether the app marks the gift as new. The service doesn't know this field. */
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
  /** The value of one such gift, in tickets. */
  value: number;
  /** Milliseconds. */
  created_at: number;
}
