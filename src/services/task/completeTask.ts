import { ApiFailure } from '../../api/ApiFailure';
import { personalTaskApi } from '../../api/personalTaskApi';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { PersonalTaskProgress, PersonalTaskRecord } from '../../models/personalTask';
import { Gender } from '../../models/user';
import { files } from '../../platform/files';
import type { Film } from '../../platform/film/types';
import { Permission, PermissionUtil } from '../../utils/permission/PermissionUtil';
import { handleVideoCallError } from '../call/handleVideoCallError';
import { errorLogSerivce } from '../errorLog/errorLogSerivce';
import { PhotoPluginBridge } from '../media/PhotoPluginBridge';
import { type Refusals, tellRefusal } from '../refusal/tellRefusal';
import { submitTaskService } from './submitTaskService';

const longestVideo = 300;

const told = (content: TextKey) => ({ content, button: 'gotIt' as const });
const refusals: Refusals = {
  'Task Is Full': told('quotaOfTaskHasFilledText'),
  'No Opportunity': told('submittedOnlyThreeTimesText'),
  'Gender Limit': told('onlyGirlCanCompletePersonalTask'),
  'Submit Already Exists': told('personalTaskSubmitted'),
};

/** Whether the reader can still do it. */
export const isOpen = ({ user_submit_flag, complete_num, num }: PersonalTaskRecord): boolean =>
  Number(user_submit_flag) === 0 && Number(complete_num) < Number(num);

/** What this phone knows without asking. */
function isRefusedHere({ today_submit, submit_limit }: Partial<PersonalTaskProgress>): boolean {
  const isMan = createStores().selfStore.userInfo?.gender === Gender.man;
  const isTired = submit_limit !== undefined && Number(today_submit) >= Number(submit_limit);
  if (!isMan && !isTired) return false;
  ui.ask({
    type: 1,
    title: translate(isMan ? 'manUnableToComplete' : 'unableToComplete'),
    content: translate(isMan ? 'onlyGirlCanCompletePersonalTask' : 'submittedOnlyThreeTimesText'),
    btnString: translate('gotIt'),
  });
  return true;
}

/** The film that the member has seen once more and decided for. */
function chosenFilm(res: Film): Promise<Film | undefined> {
  return new Promise((resolve) => {
    ui.open('VideoPreview', { res, type: 'task', callBack: resolve }, 'VideoPreview');
  });
}

async function proofFor({ content_type }: PersonalTaskRecord): Promise<string | Film | undefined> {
  if (handleVideoCallError() || !(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
  if (Number(content_type) === FileType.Image) return (await PhotoPluginBridge.selectImage(1, 828, 70))[0];
  const film = await PhotoPluginBridge.selectAlbumVideo(longestVideo);
  return film && chosenFilm(film);
}

async function underLoading<Result>(work: () => Promise<Result>): Promise<Result> {
  const { renderStore } = createStores();
  renderStore.showLoading();
  try {
    return await work();
  } finally {
    renderStore.hideLoading();
  }
}

/** From the touch to the proof that is on its way. True when the service has it. */
export async function completeTask(
  task: PersonalTaskRecord,
  progress: Partial<PersonalTaskProgress> = {},
): Promise<boolean> {
  if (isRefusedHere(progress)) return false;
  let proof: string | Film | undefined;
  try {
    await underLoading(() => personalTaskApi.getTaskAvailable(task.id));
    const found = await proofFor(task);
    if (!found) return false;
    proof = found;
    await underLoading(() =>
      typeof found === 'string'
        ? submitTaskService.submitImageTask(found, task)
        : submitTaskService.submitVideoTask(found, task),
    );
  } catch (failure) {
    if (proof) errorLogSerivce.saveErrorLog(`PersonalTaskUploadError ${failure}`);
    if (failure instanceof ApiFailure) tellRefusal(failure, refusals);
    else ui.toast(translate('uploadedFailed'));
    return false;
  }
  ui.toast(translate('taskSubmittedSuccessfully'), 'success');
  files.remove(typeof proof === 'string' ? proof : proof[0]).catch(() => {});
  return true;
}
