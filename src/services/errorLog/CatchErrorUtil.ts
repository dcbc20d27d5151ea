import { codeUpdate } from '../../platform/codeUpdate';
import { errorLogSerivce } from './errorLogSerivce';

const told = (failure: unknown): string =>
  (failure instanceof Error ? failure.stack : undefined) ?? JSON.stringify(failure) ?? String(failure);

export const CatchErrorUtil = {
  saveErrorLog: (prefix: string, failure?: unknown) =>
    errorLogSerivce.saveErrorLog(failure === undefined ? prefix : prefix + told(failure)),

  /** A page that can't be drawn would stay white for ever. */
  async catchRenderError(error: unknown, info: { componentStack?: string | null }): Promise<void> {
    const where = info.componentStack ?? JSON.stringify(info);
    await errorLogSerivce.saveErrorLog(`componentDidCatch errorMsg:${told(error)},infoMsg:${where}`);
    codeUpdate.restart();
  },
};
