import { ApiFailure } from '../../api/ApiFailure';
import { personalTaskApi } from '../../api/personalTaskApi';
import { ApiEvent, FileType, Flag } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord } from '../../models/personalTask';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { submitWithRetry } from '../../services/file/submitFile';
import { chooseFilm } from '../../services/media/chooseFilm';
import { PhotoPluginBridge } from '../../services/media/PhotoPluginBridge';
import { underLoading } from '../../services/overlay/underLoading';
import { Permission, PermissionUtil } from '../../services/permission/PermissionUtil';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { submitTaskService } from './submitTaskService';

/** The length in seconds to which longer videos are cut. */
const longestVideo = 300;

interface Options {
  /** The title of the dialog that says why the member can't do the task. */
  refusalTitle?: TextKey;
  thanks?: TextKey;
  /** Called when the service has received the picture or video. */
  onDone?: () => void;
  /** Called with the changed fields when a refusal shows that the task has changed. */
  onNews: (news: Partial<PersonalTaskRecord>) => void;
}

/** What a refusal says about the task: the fields that have changed, by the message of the refusal. */
const changesBy: Record<string, ((task: PersonalTaskRecord) => Partial<PersonalTaskRecord>) | undefined> = {
  'Task Is Full': ({ num }) => ({ complete_num: num }),
  'Submit Already Exists': () => ({ user_submit_flag: Flag.yes }),
};

/** Whether the signed-in member can still do the task. */
export const isOpen = ({ user_submit_flag, complete_num, num }: PersonalTaskRecord): boolean =>
  user_submit_flag === 0 && complete_num < num;

function refuse(failure: unknown, task: PersonalTaskRecord, { refusalTitle: title, onNews }: Options): void {
  if (!(failure instanceof ApiFailure)) return ui.toast(translate('unreadableMedia'));
  const news = changesBy[failure.message]?.(task);
  if (news) onNews(news);
  const told = (content: TextKey, otherwise?: TextKey) =>
    ({ title: title ?? otherwise, content, button: 'gotIt' }) as const;
  const refusals: Refusals = {
    'Task Is Full': told('quotaOfTaskHasFilledText'),
    'No Opportunity': told('submittedOnlyThreeTimesText', 'unableToComplete'),
    'Gender Limit': told('onlyGirlCanCompletePersonalTask', 'manUnableToComplete'),
    'Submit Already Exists': told('personalTaskSubmitted'),
  };
  tellRefusal(failure, refusals, 'errorTitle500');
}

/**
 * Lets the member pick a picture or video and submits it for a task. Resolves when the member has picked one
 * or cancelled.
 */
export async function completeTask(task: PersonalTaskRecord, options: Options): Promise<void> {
  const isHere = pageInFront();
  const { thanks = 'taskSubmittedSuccessfully', onDone } = options;
  try {
    await underLoading(() => personalTaskApi.getTaskAvailable(task.id));
  } catch (failure) {
    return refuse(failure, task, options);
  }
  if (!createStores().appStore.isConnect) return eventConfig.emitApiEvent(ApiEvent.Disconnect);
  if (!isHere()) return;

  const submit = async (kind: 'Image' | 'Video', paths: string[], send: () => Promise<object>) => {
    try {
      const lost = kind === 'Video' ? 'yourVideoUploadFailedContent' : 'outTimeContent';
      if (!(await submitWithRetry(paths, lost, send))) return;
      createStores().taskhallStore.countSubmission(task.id);
      onDone?.();
      ui.toast(translate(thanks).trim(), 'success');
    } catch (failure) {
      logError(`PersonalTaskUpload${kind}Error`, failure);
      refuse(failure, task, options);
    }
  };

  if (task.content_type === FileType.Image) {
    if (handleVideoCallError() || !(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
    const paths = await PhotoPluginBridge.selectImage(1, 828, 70);
    if (paths[0]) await submit('Image', paths, () => submitTaskService.submitImageTask(paths, task));
    return;
  }
  const film = await chooseFilm(longestVideo, { type: 'task' });
  if (film)
    await submit('Video', [film[0], film[1]], () =>
      submitTaskService.submitVideoTask(film, longestVideo, task),
    );
}
