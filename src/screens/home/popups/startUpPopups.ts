import { when } from 'mobx';
import { activityApi } from '../../../api/activityApi';
import { glamourStartApi } from '../../../api/glamourStartApi';
import { userApi } from '../../../api/userApi';
import { FileCacheType, FileType } from '../../../core/enums';
import { kept } from '../../../core/kept';
import { createStores } from '../../../core/registry';
import { sleep } from '../../../core/sleep';
import { ui } from '../../../core/ui';
import { fileCache } from '../../../services/file/fileCache';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { renderAppBootUpActivityModal, renderAppBootUpGlamourStarModal } from './dailyPopups';
import { renderPermissionDialog } from './permissionPrompts';

/** From the first popup's end to the second one. */
const pause = 500;

const keep = (urls: (string | undefined)[]) =>
  Promise.all(urls.map((url) => fileCache.cache(url, FileCacheType.Common, FileType.Image)));

/** Whoever has just bought a membership is welcomed, once. */
export async function welcomeNewMember(): Promise<void> {
  if (!(await kept.isWelcomeDue.get())) return;
  await kept.isWelcomeDue.note(false);
  await ui.ask({ ...dialogOf('welcomeToCorvida2', 'lookDetailContent', 'startUse'), withoutCloseBtn: true });
}

/** A membership card to give away, if one has come since the member was last told of one. */
async function newBlackCard(atHome: () => Promise<void>): Promise<boolean> {
  const last = await kept.lastBlackCard().get();
  const { created_at, apiServerTime } = await userApi.getInvitationCardForStatus(2);
  const created = TimeUtils.getDateFromServeString(created_at);
  if (!created || created.getTime() <= last) return false;
  await atHome();
  await kept.lastBlackCard().note(Number(apiServerTime ?? TimeUtils.now()));
  return true;
}

/**
 * What a member is told on entering, one thing after the other: a card to give away, what the phone doesn't allow, the
 * star of the day, the competition. Whatever can't be learnt is left out.
 */
export class StartUpPopups {
  private isRunning = false;
  private isDone = false;
  private readonly signedOut = new AbortController();

  /** Also on coming back to the app: a card may have arrived; the rest comes once. */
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
      // signed out meanwhile
    } finally {
      this.isRunning = false;
    }
  }

  /** The member has signed out. */
  stop(): void {
    this.signedOut.abort();
  }

  /** Nothing pops up over a page that the member has opened meanwhile: it waits until the cards are back. */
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
      await keep([star.Award?.avatar, star.img]).catch(() => {}); // drawn from the network then
      await this.atHome();
      selfStore.setGlamourStarEntry(star); // other pages may have put another one there
      await renderAppBootUpGlamourStarModal().catch(() => {});
    }
    if (!activity) return;
    selfStore.setActivityEntry(activity);
    const isKept = await keep([activity.zh_url, activity.en_url]).catch(() => undefined);
    await sleep(pause);
    await this.atHome();
    if (isKept) await renderAppBootUpActivityModal().catch(() => {});
  }
}
