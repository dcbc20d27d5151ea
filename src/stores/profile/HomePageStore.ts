/** Not built yet. */
export class HomePageStore {}
