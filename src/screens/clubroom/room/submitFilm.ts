import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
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
  const isHere = pageInFront();
  if (handleVideoCallError() || !(await PermissionUtil.checkPermissions([Permission.PHOTO]))) return;
  const res = await PhotoPluginBridge.selectAlbumVideo(longest);
  if (!res || !isHere()) return;
  const callBack = async ([video, poster, length]: Film) => {
    const { clubChatStore } = createStores();
    const duration = Math.min(length, longest * 1000);
    const answer = { clubTaskSubmit: task, clubAdventureGameSubmit: game };
    const film = { video, poster, duration, needsCompression: true, ...answer };
    try {
      await underLoading(async () => {
        await chatBaseService.sendVideo(clubChatStore, film, clubId);
        await files.remove(poster);
      });
    } catch {
      ui.toast(translate('outTimeContent'));
    }
  };
  ui.open('VideoPreview', { res, minDuration: shortest * 1000, type: 'task', callBack });
}
