import { appApi } from '../../api/appApi';
import { withoutWords } from '../../core/masked';
import { createStores } from '../../core/registry';
import { errorLogDao, type StoredErrorLog } from '../../db/errorLogDao';
import type { ErrorLog } from '../../models/ErrorLog';
import { device } from '../../platform/device';
import { dateTimeText } from '../../utils/time/dateTimeText';

const week = 7 * 24 * 3600;
/** The service refuses a larger body. */
const rowsPerGroup = 20;

const deviceId = () => createStores().appStore.mobileInfo.id;

const inGroups = (rows: StoredErrorLog[]): StoredErrorLog[][] =>
  rows.length ? [rows.slice(0, rowsPerGroup), ...inGroups(rows.slice(rowsPerGroup))] : [];

const now = () => Math.floor(Date.now() / 1000);

/** Lines about failures that the app has handled, kept on the phone until somebody of the support asks for them. */
export const errorLogSerivce = {
  get owner(): string {
    return createStores().selfStore.userInfo?.id ?? deviceId();
  },

  /** Never fails for its caller. */
  async saveErrorLog(line: string): Promise<ErrorLog> {
    const row = { owner: this.owner, errorDetail: withoutWords(line), errorTime: now() };
    await errorLogDao.insert(row).catch(() => {});
    return row;
  },

  deleteOld: () => errorLogDao.deleteOvertime(now() - week),

  /**
   * Sends what this member's app wrote, and what was written while nobody was signed in. Other members' rows wait
   * for them; what is written meanwhile stays for the next time.
   */
  async uploadErrorLog(): Promise<void> {
    const rows = await errorLogDao.queryAll();
    const groups = [...new Set([this.owner, deviceId()])].flatMap((owner) =>
      inGroups(rows.filter((row) => row.owner === owner)),
    );
    // Without a row, the support still learns of the phone.
    for (const group of groups.length ? groups : [[]]) await this.handleUploadErrorLog(group);
    await errorLogDao.deleteRows(groups.flat());
  },

  /** The rows of one owner. A login vouches for its own member's only. */
  async handleUploadErrorLog(rows: ErrorLog[]): Promise<unknown> {
    const body = {
      error_info: rows.map(({ errorTime, errorDetail }) => ({
        error_time: dateTimeText(errorTime * 1000),
        error_detail: errorDetail,
      })),
      mobile_info: this.fixMobileInfo(),
    };
    const isOwn = createStores().selfStore.token && rows[0]?.owner !== deviceId();
    return isOwn ? appApi.uploadErrorLog(body) : appApi.noTokenUpLoadErrorLog(body);
  },

  fixMobileInfo(): string {
    const { freeDiskStorage } = device.facts();
    return JSON.stringify({ ...createStores().appStore.mobileInfo, freeDiskStorage });
  },
};
