import { Audit, Flag } from '../../core/enums';
import { Gender, type RegisterInfo, type SelfInfo } from '../../models/user';

type StepPage = 'BasicInformationScreen' | 'UploadPictureScreen' | 'UploadVideoScreen' | 'WaitScreen';

export type Page = StepPage | 'home' | 'ChooseSex' | 'BlackCardScreen' | 'AuditRejectedScreen';

export const stepPages: [step: number, page: StepPage][] = [
  [1, 'BasicInformationScreen'],
  [2, 'UploadPictureScreen'],
  [3, 'UploadVideoScreen'],
];

export const isStepOpen = (user: SelfInfo, step: number): boolean =>
  (user.register_steps ?? []).some((open) => open.step === step);

const openStepPage = (user: SelfInfo): StepPage =>
  stepPages.find(([step]) => isStepOpen(user, step))?.[1] ?? 'WaitScreen';

/** The page where somebody who is still signing up goes on. The first row that fits decides. */
const registrationRows: [
  fits: (user: SelfInfo, info: Partial<RegisterInfo>) => boolean,
  page: Page | typeof openStepPage,
][] = [
  [({ gender }) => gender !== Gender.man, openStepPage],
  [(_, { liked_user_num }) => (liked_user_num ?? 0) < 10, 'ChooseSex'],
  [(_, { flag_mask, wechat }) => flag_mask === Flag.yes && wechat !== '', 'home'],
  [(_, { flag_mask }) => flag_mask === Flag.yes, 'BasicInformationScreen'],
  [(_, { flag_quick }) => flag_quick === Flag.yes, openStepPage],
  [() => true, 'BlackCardScreen'],
];

export function registrationPage(user: SelfInfo, info: Partial<RegisterInfo> = {}): Page {
  const page = registrationRows.find(([fits]) => fits(user, info))![1];
  return typeof page === 'function' ? page(user) : page;
}

const auditPages: Record<Audit, Page | typeof registrationPage> = {
  [Audit.Rejected]: 'AuditRejectedScreen',
  [Audit.Registering]: registrationPage,
  [Audit.Waiting]: 'WaitScreen',
  [Audit.Approved]: 'home',
};

/** The page for the state of a member's registration; `undefined` for a state that the app doesn't know. */
export function pageFor(user: SelfInfo, info?: Partial<RegisterInfo>): Page | undefined {
  const page = auditPages[user.flag_check as Audit];
  return typeof page === 'function' ? page(user, info) : page;
}
