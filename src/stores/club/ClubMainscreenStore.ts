/** Not built yet. */
export class ClubMainscreenStore {}
