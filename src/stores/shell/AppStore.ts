/** Not built yet. */
export class AppStore {
  lang: 'zh' | 'en' | undefined = undefined;
  translation: Record<string, string> | undefined = undefined;
  timeCorrect: { serveTime: number; localTime: number } | undefined = undefined;
}
