/** Does nothing: a browser enlarges the page as a whole. */
export function keepTextSize(): void {}
