import { userApi } from '../../api/userApi';
import { changeLogs, config } from '../../core/config';
import { ApiEvent, Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { RegisterInfo, SelfInfo } from '../../models/user';
import { keyValue } from '../../platform/keyValue';
import { prepareSignedIn } from './prepareSignedIn';

const man = 1;

enum Audit {
  Rejected = -1,
  Registering = 0,
  Waiting = 1,
  Approved = 2,
}

type Page =
  | 'home'
  | 'ChooseSex'
  | 'BasicInformationScreen'
  | 'UploadPictureScreen'
  | 'UploadVideoScreen'
  | 'WaitScreen'
  | 'BlackCardScreen'
  | 'AuditRejectedScreen';

const stepPages: [step: number, page: Page][] = [
  [1, 'BasicInformationScreen'],
  [2, 'UploadPictureScreen'],
  [3, 'UploadVideoScreen'],
];

const isStepOpen = (user: SelfInfo, step: number) =>
  (user.register_steps ?? []).some((open) => Number(open.step) === step);

export function openStepPage(user: SelfInfo): Page {
  return stepPages.find(([step]) => isStepOpen(user, step))?.[1] ?? 'WaitScreen';
}

/** Where somebody who is still signing up goes on. The first row that fits decides. */
const registrationRows: [
  fits: (user: SelfInfo, info: RegisterInfo) => boolean,
  page: Page | typeof openStepPage,
][] = [
  [({ gender }) => gender !== man, openStepPage],
  [(_, { liked_user_num }) => !(Number(liked_user_num) >= 10), 'ChooseSex'],
  [(_, { flag_mask, wechat }) => flag_mask === Flag.yes && wechat !== '', 'home'],
  [(_, { flag_mask }) => flag_mask === Flag.yes, 'BasicInformationScreen'],
  [(_, { flag_quick }) => flag_quick === Flag.yes, openStepPage],
  [() => true, 'BlackCardScreen'],
];

export function registrationPage(user: SelfInfo, info: RegisterInfo | undefined): Page {
  const page = registrationRows.find(([fits]) => fits(user, info ?? ({} as RegisterInfo)))![1];
  return typeof page === 'function' ? page(user) : page;
}

/** Nothing for an audit state that this version doesn't know: the caller decides what to show then. */
export function pageFor(user: SelfInfo, info: RegisterInfo | undefined): Page | undefined {
  switch (user.flag_check) {
    case Audit.Approved:
      return 'home';
    case Audit.Waiting:
      return 'WaitScreen';
    case Audit.Registering:
      return registrationPage(user, info);
    case Audit.Rejected:
      return 'AuditRejectedScreen';
  }
}

const open = (page: string) => ui.open(page, undefined, page);

/** Decides where a signed-in person goes, and prepares what that page needs before it opens. */
export const PageChooseUtils = {
  /** Permissions that the guide asks for, one after the other. */
  permissionsList: [] as string[],
  changeLogFlag: false,

  chooseWaitPage: () => open('WaitScreen'),

  checkRegisterStep: (step: number) => isStepOpen(createStores().selfStore.userInfo!, step),

  chooseBaseinfoPage: () => open(openStepPage(createStores().selfStore.userInfo!)),

  /** A step of the registration is done: the next one that the service still expects, or the wait. */
  chooseStepAfter(done: number): void {
    const next = stepPages.find(([step]) => step > done && this.checkRegisterStep(step));
    open(next?.[1] ?? 'WaitScreen');
  },

  /** Resolves when the page is open; rejects with what went wrong while preparing it. */
  async choosePageByGenderStatus(): Promise<void> {
    if (createStores().selfStore.userInfo!.gender != null) return this.choosePageByCheckStatus();
    await this.prepareToApp(false);
    userApi.actionTracking('new_login_without_gender').catch(() => {});
    ui.open('ChooseSex', undefined, 'chooseSex');
  },

  async choosePageByCheckStatus(): Promise<void> {
    const { userInfo, registerInfo } = createStores().selfStore;
    if (userInfo!.flag_check !== Audit.Approved) await this.prepareToApp(false);
    await this.openPage(pageFor(userInfo!, registerInfo));
  },

  /** After a rejection: the registration starts over where something is missing. */
  async rejectedChoosePage(): Promise<void> {
    const { userInfo, registerInfo } = createStores().selfStore;
    await this.openPage(registrationPage(userInfo!, registerInfo));
  },

  async openPage(page: Page | undefined): Promise<void> {
    if (page === 'home') await this.chooseHomePage();
    else if (page === undefined)
      throw new Error(`unknown flag_check ${createStores().selfStore.userInfo?.flag_check}`);
    else if (page === 'ChooseSex') ui.open(page, undefined, 'chooseSex');
    else open(page);
  },

  async chooseHomePage(): Promise<void> {
    if (createStores().selfStore.userInfo!.information_flag !== Flag.yes)
      return open('PerfectInformationScreen');
    this.changeLogFlag =
      changeLogs.length > 0 && (await keyValue.get('changelog_version')) !== config.version;
    if (this.changeLogFlag) return ui.open('ChangeLog');
    await this.prepareToApp(true);
    ui.open('App');
  },

  /** `full` before the signed-in app, otherwise only the language and the socket. */
  async prepareToApp(full: boolean): Promise<void> {
    const { appStore, selfStore } = createStores();
    const connect = async () => {
      try {
        if (!full) await appStore.setLang(appStore.lang!, true);
        await appStore.connectSocket(selfStore.token!);
      } catch (failure) {
        appStore.disconnectSocket();
        eventConfig.emitApiEvent(ApiEvent.Disconnect);
        throw failure;
      }
    };
    if (full) await prepareSignedIn(connect);
    else await connect();
  },
};
