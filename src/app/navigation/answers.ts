interface State {
  routes: readonly { key?: string; state?: State }[];
}

const asked = new Map<string, (answer?: unknown) => void>();

/** What the page with that key answers, or nothing once it is left. */
export const answerOf = (key: string): Promise<unknown> => new Promise((resolve) => asked.set(key, resolve));

export function answer(key: string, value?: unknown): void {
  asked.get(key)?.(value);
  asked.delete(key);
}

const holds = ({ routes }: State, key: string): boolean =>
  routes.some((route) => route.key === key || (route.state !== undefined && holds(route.state, key)));

/** Nobody waits for a page that has gone, however it went. */
export function endWaiting(state: State = { routes: [] }): void {
  for (const key of asked.keys()) if (!holds(state, key)) answer(key);
}
