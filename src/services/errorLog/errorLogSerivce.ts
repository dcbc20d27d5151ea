import { appApi } from '../../api/appApi';
import { maskPrivateWords } from '../../core/masked';
import { createStores } from '../../core/registry';
import { ownId } from '../../core/session';
import { errorLogDao, type StoredErrorLog } from '../../db/errorLogDao';
import type { ErrorLog } from '../../models/ErrorLog';
import { device } from '../../platform/device';
import { dateTimeText } from '../../utils/time/dateTimeText';

const week = 7 * 24 * 3600;
/** How many rows of the log one request contains: the service refuses a larger body. */
const rowsPerGroup = 20;

const deviceId = () => createStores().appStore.mobileInfo.id;

const inGroups = (rows: StoredErrorLog[]): StoredErrorLog[][] =>
  rows.length ? [rows.slice(0, rowsPerGroup), ...inGroups(rows.slice(rowsPerGroup))] : [];

const now = () => Math.floor(Date.now() / 1000);

/** The log of handled failures. It stays on the phone until the customer service asks for it. */
export const errorLogSerivce = {
  get owner(): string {
    return ownId() ?? deviceId();
  },

  /** Adds a line to the log of failures. Never rejects. */
  async saveErrorLog(line: string): Promise<ErrorLog> {
    const row = { owner: this.owner, errorDetail: maskPrivateWords(line), errorTime: now() };
    await errorLogDao.insert(row).catch(() => {});
    return row;
  },

  deleteOld: () => errorLogDao.deleteOvertime(now() - week),

  /**
   * Sends the rows of this member, and those that were written while nobody was signed in. Rows of other
   * members stay, and so do rows that are written meanwhile.
   */
  async uploadErrorLog(): Promise<void> {
    const rows = await errorLogDao.queryAll();
    const groups = [...new Set([this.owner, deviceId()])].flatMap((owner) =>
      inGroups(rows.filter((row) => row.owner === owner)),
    );
    // Without rows, the customer service still gets the data of the phone.
    for (const group of groups.length ? groups : [[]]) await this.handleUploadErrorLog(group);
    await errorLogDao.deleteRows(groups.flat());
  },

  /** Sends the log rows of one owner. Only a member's own rows are sent with her login. */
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
