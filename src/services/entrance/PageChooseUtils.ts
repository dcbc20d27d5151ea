import { rememberLogin } from '../../api/sameLogin';
import { userApi } from '../../api/userApi';
import { changeLogs, config } from '../../core/config';
import { Flag } from '../../core/enums';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { withTimeout } from '../../core/withTimeout';
import { chatBaseService } from '../chat/chatBaseService';
import { isStepOpen, type Page, pageFor, registrationPage, stepPages } from './pageFor';
import { prepareSignedIn } from './prepareSignedIn';

/** Decides where a signed-in person goes, and prepares what that page needs before it opens. */
export const PageChooseUtils = {
  /** Permissions that the page `UnifiedAuth` asks for, one after the other. */
  permissionsList: [] as string[],
  changeLogFlag: false,

  chooseWaitPage: () => ui.open('WaitScreen'),

  checkRegisterStep: (step: number) => isStepOpen(createStores().selfStore.userInfo!, step),

  /** Opens the next step of the registration that the service still expects, or the waiting page. */
  chooseStepAfter(done: number): void {
    const next = stepPages.find(([step]) => step > done && this.checkRegisterStep(step));
    ui.open(next?.[1] ?? 'WaitScreen');
  },

  /** Resolves when the page is open; rejects with what went wrong while preparing it. */
  async choosePageByGenderStatus(): Promise<void> {
    if (createStores().selfStore.userInfo!.gender != null) return this.choosePageByCheckStatus();
    await this.prepareToApp(false);
    userApi.actionTracking('new_login_without_gender').catch(() => {});
    ui.open('ChooseSex');
  },

  async choosePageByCheckStatus(): Promise<void> {
    const { selfStore } = createStores();
    if (!selfStore.isApproved()) await this.prepareToApp(false);
    await this.openPage(pageFor(selfStore.userInfo!, selfStore.registerInfo));
  },

  /** After a rejected registration, opens the page where something is missing. */
  async rejectedChoosePage(): Promise<void> {
    const { userInfo, registerInfo } = createStores().selfStore;
    await this.openPage(registrationPage(userInfo!, registerInfo));
  },

  async openPage(page: Page | undefined): Promise<void> {
    if (page === 'home') await this.chooseHomePage();
    else if (page === undefined)
      throw new Error(`unknown flag_check ${createStores().selfStore.userInfo?.flag_check}`);
    else ui.open(page);
  },

  async chooseHomePage(): Promise<void> {
    if (createStores().selfStore.userInfo!.information_flag !== Flag.yes)
      return ui.open('PerfectInformationScreen');
    this.changeLogFlag = changeLogs.length > 0 && (await persisted.readChangeLog.get()) !== config.version;
    if (this.changeLogFlag) return ui.open('ChangeLog');
    await this.prepareToApp(true);
    ui.open('App');
  },

  /** `full`: everything that the signed-in app needs; otherwise only the language and the socket. */
  async prepareToApp(full: boolean): Promise<void> {
    const { appStore, selfStore } = createStores();
    const assertSameLogin = rememberLogin();
    if (full) await prepareSignedIn();
    else appStore.setLang(appStore.lang!, true).catch(() => {}); // the next start sends the language again
    assertSameLogin();
    // A failure needs no handling: the socket tries again by itself, and pages show when it isn't connected.
    const connection = appStore.connectSocket(selfStore.token!).catch(() => {});
    if (full)
      chatBaseService.resendUnanswered().catch(() => {}); // the next connection tries again
    else await withTimeout(config.startGate.sideLimit, connection);
    assertSameLogin();
  },
};
