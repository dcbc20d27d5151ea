import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubTaskSubmit } from '../../../models/club/ClubTask';
import { files } from '../../../platform/files';
import type { Film } from '../../../platform/film/types';
import { handleVideoCallError } from '../../../services/call/handleVideoCallError';
import { chatBaseService } from '../../../services/chat/chatBaseService';
import { PhotoPluginBridge } from '../../../services/media/PhotoPluginBridge';
import { underLoading } from '../../../services/overlay/underLoading';
import { Permission, PermissionUtil } from '../../../utils/permission/PermissionUtil';

/** Seconds. */
const longest = 300;
const shortest = 10;

interface Submits {
  task?: ClubTaskSubmit;
  game?: ClubTaskSubmit;
}

/** A film from the album answers a club's task, or a card of its game. The member looks at it before it leaves. */
export async function submitFilm(clubId: string, { task, game }: Submits): Promise<void> {
  if (handleVideoCallError() || !(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
  const res = await PhotoPluginBridge.selectAlbumVideo(longest);
  if (!res) return;
  const callBack = async ([video, poster, duration]: Film) => {
    const { clubChatStore } = createStores();
    const length = Math.min(duration, longest * 1000);
    try {
      await underLoading(async () => {
        await chatBaseService.sendVideo(clubChatStore, poster, video, length, true, task, game, clubId);
        await files.remove(poster);
      });
    } catch {
      ui.toast(translate('outTimeContent'));
    }
  };
  ui.open('VideoPreview', { res, minDuration: shortest * 1000, type: 'task', callBack });
}
