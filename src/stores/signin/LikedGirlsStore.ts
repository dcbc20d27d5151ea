/** Not built yet. */
export class LikedGirlsStore {}
