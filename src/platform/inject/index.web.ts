/**
 * What a phone's system does to an app, done from the browser's console or by a test: `corvida.push({…})`,
 * `corvida.appState('background')`. Each capability adds its own entry.
 */
export function injectable<Value>(name: string, happen: (value: Value) => void): void {
  const page = globalThis as { corvida?: Record<string, unknown> };
  page.corvida = { ...page.corvida, [name]: happen };
}
