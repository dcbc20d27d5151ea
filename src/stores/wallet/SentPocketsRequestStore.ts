/** Not built yet. */
export class SentPocketsRequestStore {}
