import { config } from '../../core/config';

/** Not built yet. */
export class AppStore {
  runtimeEnv = config.runTimeEnv;
  isConnect = true;
  lang: 'zh' | 'en' | undefined = undefined;
  translation: Record<string, string> | undefined = undefined;
  timeCorrect: { serveTime: number; localTime: number } | undefined = undefined;

  syncServeTime(_serverTime: string | null): void {}
}
