/** Not built yet. */
export class RenderStore {}
