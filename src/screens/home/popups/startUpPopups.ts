import { activityApi } from '../../../api/activityApi';
import { glamourStartApi } from '../../../api/glamourStartApi';
import { userApi } from '../../../api/userApi';
import { FileCacheType, FileType } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { keyValue } from '../../../platform/keyValue';
import { fileCache } from '../../../services/file/fileCache';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { renderAppBootUpActivityModal, renderAppBootUpGlamourStarModal } from './dailyPopups';
import { renderPermissionDialog } from './permissionPrompts';

const welcomeKey = 'isShowStarUseDialog';
/** From the first popup's end to the second one. */
const pause = 500;
/** How long it says that a card has been sent. */
const read = 2000;

const keep = (urls: (string | undefined)[]) =>
  Promise.all(urls.map((url) => fileCache.cache(url, FileCacheType.Common, FileType.Image)));

/** Whoever has just bought a membership is welcomed, once. */
export async function welcomeNewMember(): Promise<void> {
  if ((await keyValue.get(welcomeKey)) !== '1') return;
  await keyValue.set(welcomeKey, '0');
  await ui.ask({
    type: 1,
    title: translate('welcomeToCorvida2'),
    content: translate('lookDetailContent'),
    btnString: translate('startUse'),
    withoutCloseBtn: true,
  });
}

/** A membership card to give away, if one has come since the member was last told of one. */
async function newBlackCard(isWelcome: () => boolean): Promise<boolean> {
  const key = `lastBlackCardOpenTime${createStores().selfStore.userInfo?.id}`;
  const last = Number((await keyValue.get(key)) ?? 0);
  const { created_at, apiServerTime } = await userApi.getInvitationCardForStatus(2);
  const created = TimeUtils.getDateFromServeString(created_at);
  if (!created || created.getTime() <= last || !isWelcome()) return false;
  await keyValue.set(key, apiServerTime ?? String(TimeUtils.now()));
  return true;
}

async function offerBlackCard(): Promise<void> {
  let isSent = false;
  await ui.show('blackCard', {
    onSent: () => {
      isSent = true;
    },
  });
  if (!isSent) return;
  const sent = ui.show('successCard', { text: translate('blackCardHadSent'), dark: true });
  setTimeout(() => sent.close(), read);
  await sent;
}

/**
 * What a member is told on entering, one thing after the other: a card to give away, what the phone doesn't allow, the
 * star of the day, the competition. Whatever can't be learnt is left out.
 */
export class StartUpPopups {
  private isOffering = false;
  private isDone = false;
  private isGone = false;

  /** Also on coming back to the app: a card may have arrived; the rest comes once. */
  async run(): Promise<void> {
    if (this.isOffering) return;
    this.isOffering = true;
    try {
      if (await newBlackCard(() => this.isWelcome()).catch(() => false)) await offerBlackCard();
    } finally {
      this.isOffering = false;
    }
    if (this.isDone || !this.isWelcome()) return;
    this.isDone = true;
    await renderPermissionDialog().catch(() => {});
    await this.showStarAndPoster();
  }

  /** The member has signed out. */
  stop(): void {
    this.isGone = true;
  }

  /** Nothing pops up over a page that the member has opened meanwhile. */
  private isWelcome(): boolean {
    return !this.isGone && createStores().appStore.route?.current === 'Home';
  }

  private async showStarAndPoster(): Promise<void> {
    const { selfStore } = createStores();
    const [activity, star] = await Promise.all([
      activityApi.getActivity().catch(() => undefined),
      glamourStartApi.getGlamourStartInfo().catch(() => undefined),
    ]);
    if (star) {
      selfStore.setGlamourStarEntry(star);
      await keep([star.Award?.avatar, star.img]).catch(() => {}); // drawn from the network then
      if (this.isWelcome()) await renderAppBootUpGlamourStarModal().catch(() => {});
    }
    if (!activity) return;
    selfStore.setActivityEntry(activity);
    const isKept = await keep([activity.zh_url, activity.en_url]).catch(() => undefined);
    await new Promise((done) => setTimeout(done, pause));
    if (isKept && this.isWelcome()) await renderAppBootUpActivityModal().catch(() => {});
  }
}
