import { appApi } from '../../api/appApi';
import { createStores } from '../../core/registry';
import { errorLogDao } from '../../db/errorLogDao';
import { device } from '../../platform/device';
import { dateTimeText } from '../../utils/time/dateTimeText';

const week = 7 * 24 * 3600;
/** The service refuses a larger body. */
const rowsPerGroup = 20;

interface ErrorLogRow {
  rowid?: number;
  owner: string;
  errorDetail: string;
  errorTime: number;
}

const now = () => Math.floor(Date.now() / 1000);

/** Lines about failures that the app has handled, kept on the phone until somebody of the support asks for them. */
export const errorLogSerivce = {
  get owner(): string {
    const { selfStore, appStore } = createStores();
    return selfStore.userInfo?.id ?? appStore.mobileInfo.id;
  },

  /** Never fails for its caller. */
  async saveErrorLog(errorDetail: string): Promise<ErrorLogRow> {
    const row = { owner: this.owner, errorDetail, errorTime: now() };
    await errorLogDao.insert(row).catch(() => {});
    return row;
  },

  deleteOld: () => errorLogDao.deleteOvertime(now() - week),

  /** Sends every row, whoever wrote it. What is written meanwhile stays for the next time. */
  async uploadErrorLog(): Promise<void> {
    const rows: ErrorLogRow[] = await errorLogDao.queryAll();
    for (let start = 0; start === 0 || start < rows.length; start += rowsPerGroup)
      await this.handleUploadErrorLog(rows.slice(start, start + rowsPerGroup));
    await errorLogDao.deleteRows(rows);
  },

  async handleUploadErrorLog(rows: ErrorLogRow[]): Promise<unknown> {
    const body = {
      error_info: rows.map(({ errorTime, errorDetail }) => ({
        error_time: dateTimeText(errorTime * 1000),
        error_detail: errorDetail,
      })),
      mobile_info: this.fixMobileInfo(),
    };
    const signedIn = createStores().selfStore.token;
    return signedIn ? appApi.uploadErrorLog(body) : appApi.noTokenUpLoadErrorLog(body);
  },

  fixMobileInfo(): string {
    const { freeDiskStorage } = device.facts();
    return JSON.stringify({ ...createStores().appStore.mobileInfo, freeDiskStorage });
  },
};
