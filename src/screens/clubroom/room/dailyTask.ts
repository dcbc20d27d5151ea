import { ApiFailure } from '../../../api/ApiFailure';
import { clubApi } from '../../../api/clubApi';
import { FileType } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { type Dialog, type DialogResult, pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PackType } from '../../../models/chat/enums';
import type { ClubTask } from '../../../models/club/ClubTask';
import { ClubTaskStatus } from '../../../models/club/enums';
import { files } from '../../../platform/files';
import { handleVideoCallError } from '../../../services/call/handleVideoCallError';
import { chatBaseService } from '../../../services/chat/chatBaseService';
import { PhotoPluginBridge } from '../../../services/media/PhotoPluginBridge';
import { ActionSheetUtil } from '../../../services/overlay/ActionSheetUtil';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { underLoading } from '../../../services/overlay/underLoading';
import { Permission, PermissionUtil } from '../../../services/permission/PermissionUtil';
import type { Once } from '../../../utils/oneAtATime';
import { showDialogInChat } from '../../chat/askInChat';
import { payInstead } from './payInstead';
import { submitFilm } from './submitFilm';

async function answer(clubId: string, { id, content_type }: ClubTask): Promise<void> {
  const task = { task: { id, content_type }, status: ClubTaskStatus.NoComment };
  if (content_type === FileType.Video) return submitFilm(clubId, { task });
  if (handleVideoCallError()) return;
  if (!(await PermissionUtil.checkPermissions([Permission.PHOTO, Permission.CAMERA]))) return;
  const { clubChatStore } = createStores();
  for (const path of await PhotoPluginBridge.selectImage(1, 828, 70)) {
    await chatBaseService.sendImage(clubChatStore, path, task, FileType.Image, undefined, clubId);
    await files.remove(path);
  }
}

/** Resolves to the price of skipping the club's task today, or 0 if the price can't be loaded. */
async function priceOfSkipping(clubId: string): Promise<number> {
  try {
    const { money } = await underLoading(() => clubApi.getClubTaskMoney(clubId));
    return money || 0;
  } catch (failure) {
    const isOver = failure instanceof ApiFailure && failure.status === 404;
    if (isOver) ui.toast(translate('achieveMissionHongbaoUnsuccessfully'));
    return 0;
  }
}

/** Skips the daily task: the member pays a red packet for the club instead. */
export async function skipTask(clubId: string, { id }: ClubTask): Promise<void> {
  const isHere = pageInFront();
  const money = await priceOfSkipping(clubId);
  if (!money || !isHere()) return;
  const text = translate('todayIsDailyMission') + money + translate('hongbaoToTheClub');
  const dialog = dialogOf('sendHongbao2', { text }, 'confirmToSend', 'cancel');
  const { clubChatStore } = createStores();
  /**
   * Asks whether to pay for skipping the task. If the task ends while the question is open, the answer counts
   * as a dismissal.
   */
  const ask = async (dialog: Dialog): Promise<DialogResult> => {
    const answer = await showDialogInChat(dialog);
    return clubChatStore.clubTaskInfo ? answer : { ...answer, type: 'dismiss' };
  };
  const memo = translate('littleW').trim();
  const packet = { type: PackType.Task, task_id: id, memo, club_id: clubId } as const;
  if (await payInstead(packet, money, { dialog, ask })) clubChatStore.setOffClubTask(false, id);
}

/** Offers the ways to answer or skip the daily task. Owners have no task. */
export function openTaskOptions(clubId: string, task: ClubTask, once: Once): void {
  const { selfStore, clubChatStore } = createStores();
  if (selfStore.isMyClub(clubId)) return;
  eventConfig.emitStopAudioByForeceEvent();
  ui.hideKeyboard();
  const options = [translate('submitMission')];
  if (clubChatStore.clubTaskInfo) options.push(translate('sendHongbaoToAvoidSubmittingMission'));
  ActionSheetUtil.showActionSheet({
    options,
    buttonIndex(index) {
      const shown = clubChatStore.clubTaskInfo?.task;
      if (index === 0) once(() => answer(clubId, task));
      if (index === 1 && options.length > 1 && shown) once(() => skipTask(clubId, shown));
    },
  });
}
