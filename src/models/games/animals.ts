/** The animals on the game's five reels. A bet or result has a digit for each reel, such as "31542". */
export enum animalIcon {
  pig = 1,
  rabbit = 2,
  dog = 3,
  monkey = 4,
  cat = 5,
}

/** What a bet has won. */
export enum animalGameRecordType {
  Lose = 0,
  GrandPrize = -1,
  FirstPrize = 1,
  SecondPrize = 2,
  ThirdPrize = 3,
  Participation = 4,
}

export const animals = [
  animalIcon.pig,
  animalIcon.rabbit,
  animalIcon.dog,
  animalIcon.monkey,
  animalIcon.cat,
] as const;

export const reels = [0, 1, 2, 3, 4] as const;

/** The hour of the daily draw, on the service's clock. */
export const drawHour = 21;

/** Diamonds for one bet. */
export const betPrice = 100;

/** Converts the positions of the five reels, which count from 0, to a bet. */
export const betOf = (picked: readonly number[]): string => picked.map((position) => position + 1).join('');

export const randomPick = (): number[] => reels.map(() => Math.floor(Math.random() * animals.length));
