interface State {
  routes: readonly { key?: string; state?: State }[];
}

const waiting = new Map<string, (answer?: unknown) => void>();

/**
 * Resolves with the value that the page with this key passes to `answer`, or with `undefined` when the page
 * is closed.
 */
export const answerOf = (key: string): Promise<unknown> =>
  new Promise((resolve) => waiting.set(key, resolve));

export function answer(key: string, value?: unknown): void {
  waiting.get(key)?.(value);
  waiting.delete(key);
}

const holds = ({ routes }: State, key: string): boolean =>
  routes.some((route) => route.key === key || (route.state !== undefined && holds(route.state, key)));

/** Resolves the promises of pages that are no longer in the navigation state. */
export function resolveClosedPages(state: State = { routes: [] }): void {
  for (const key of waiting.keys()) if (!holds(state, key)) answer(key);
}
