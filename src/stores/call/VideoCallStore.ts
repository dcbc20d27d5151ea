/** Not built yet. */
export class VideoCallStore {}
