import { when } from 'mobx';
import { activityApi } from '../../../api/activityApi';
import { glamourStartApi } from '../../../api/glamourStartApi';
import { userApi } from '../../../api/userApi';
import { FileCacheType, FileType } from '../../../core/enums';
import { persisted } from '../../../core/persisted';
import { createStores } from '../../../core/registry';
import { sleep } from '../../../core/sleep';
import { ui } from '../../../core/ui';
import { fileCache } from '../../../services/file/fileCache';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { renderAppBootUpActivityModal, renderAppBootUpGlamourStarModal } from './dailyPopups';
import { renderPermissionDialog } from './permissionPrompts';

/** Milliseconds between two popups. */
const pause = 500;

const cachePictures = (urls: (string | undefined)[]) =>
  Promise.all(urls.map((url) => fileCache.cache(url, FileCacheType.Common, FileType.Image)));

/** Welcomes a new paying member, once. */
export async function welcomeNewMember(): Promise<void> {
  if (!(await persisted.isWelcomeDue.get())) return;
  await persisted.isWelcomeDue.trySet(false);
  await ui.ask({ ...dialogOf('welcomeToCorvida2', 'lookDetailContent', 'startUse'), withoutCloseBtn: true });
}

/**
 * Resolves to whether a membership card to give away has arrived since the last popup about one. Waits until
 * the feed is in front.
 */
async function newBlackCard(atHome: () => Promise<void>): Promise<boolean> {
  const last = await persisted.lastBlackCard().get();
  const { created_at, apiServerTime } = await userApi.getInvitationCardForStatus(2);
  const created = TimeUtils.getDateFromServeString(created_at);
  if (!created || created.getTime() <= last) return false;
  await atHome();
  await persisted.lastBlackCard().trySet(Number(apiServerTime ?? TimeUtils.now()));
  return true;
}

/**
 * The popups at the start of the app, one after the other: a membership card to give away, missing
 * permissions, the most admired member of the day, the competition. Those whose data can't be loaded are
 * skipped.
 */
export class StartUpPopups {
  private isRunning = false;
  private isDone = false;
  private readonly signedOut = new AbortController();

  /**
   * Shows the popups that are due. When the app returns to the foreground, only a new membership card is
   * shown; the other popups come once.
   */
  async run(): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    try {
      if (await newBlackCard(this.atHome).catch(() => false)) await ui.show('blackCard', {});
      if (this.isDone) return;
      await this.atHome();
      this.isDone = true;
      await renderPermissionDialog().catch(() => {});
      await this.showStarAndPoster();
    } catch {
      // the member has signed out meanwhile
    } finally {
      this.isRunning = false;
    }
  }

  /** Ends the popups. Call this when the member signs out. */
  stop(): void {
    this.signedOut.abort();
  }

  /**
   * Resolves when the feed is in front: popups must not cover a page that the member has opened meanwhile.
   */
  private atHome = (): Promise<void> => {
    const { appStore, homeTabStore } = createStores();
    return when(() => appStore.route?.current === 'Home' && homeTabStore.outIndex === 0, {
      signal: this.signedOut.signal,
    });
  };

  private async showStarAndPoster(): Promise<void> {
    const { selfStore } = createStores();
    const [activity, star] = await Promise.all([
      activityApi.getActivity().catch(() => undefined),
      glamourStartApi.getGlamourStartInfo().catch(() => undefined),
    ]);
    if (star) {
      // If this fails, the popup loads the pictures itself.
      await cachePictures([star.Award?.avatar, star.img]).catch(() => {});
      await this.atHome();
      selfStore.setGlamourStarEntry(star); // the popup shows this entry, which other pages may have replaced
      await renderAppBootUpGlamourStarModal().catch(() => {});
    }
    if (!activity) return;
    selfStore.setActivityEntry(activity);
    const isKept = await cachePictures([activity.zh_url, activity.en_url]).catch(() => undefined);
    await sleep(pause);
    await this.atHome();
    if (isKept) await renderAppBootUpActivityModal().catch(() => {});
  }
}
