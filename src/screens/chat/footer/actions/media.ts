import { FileType } from '../../../../core/enums';
import { persisted } from '../../../../core/persisted';
import { pageInFront } from '../../../../core/ui';
import { handleVideoCallError } from '../../../../services/call/handleVideoCallError';
import { isGif, PhotoPluginBridge } from '../../../../services/media/PhotoPluginBridge';
import { confirm } from '../../../../services/overlay/dialogOf';
import { Permission, PermissionUtil } from '../../../../services/permission/PermissionUtil';
import type { MoreAction } from '../more/action';
import type { ChatFooterProps } from '../props';

const allowed = async (permission: 'photo' | 'camera') =>
  !handleVideoCallError() && PermissionUtil.checkPermissions([permission]);

/**
 * Picks media from the album and sends the pictures, in the order in which they were picked, then the video.
 */
async function pick({ sendPicture, sendVideo }: ChatFooterProps): Promise<void> {
  if (!(await allowed(Permission.PHOTO))) return;
  const { pictures, video } = await PhotoPluginBridge.selectAlbumPhotoAndVideo(9, 828, 70, 300, 2);
  for (const path of pictures) sendPicture?.(path, isGif(path) ? FileType.Gif : FileType.Image);
  if (video) sendVideo?.(video);
}

const [width, quality] = [960, 70];
const chatOf = ({ type, target }: ChatFooterProps) => `${type}@${target}`;

async function takePhoto(bar: ChatFooterProps): Promise<void> {
  if (!(await allowed(Permission.CAMERA))) return;
  await persisted.photoFor.trySet(chatOf(bar));
  const path = await PhotoPluginBridge.takePhoto(width, quality);
  persisted.photoFor.tryRemove();
  if (path) bar.sendPicture?.(path, FileType.Image);
}

/**
 * Android may end the app to make room for the camera. The photo is then offered when the member opens the chat
 * again for which she took it.
 */
export async function offerLostPhoto(bar: ChatFooterProps): Promise<void> {
  const isHere = pageInFront();
  if ((await persisted.photoFor.get()) !== chatOf(bar)) return;
  await persisted.photoFor.tryRemove();
  const path = await PhotoPluginBridge.lostPhoto(width, quality);
  if (!path || !isHere()) return;
  if (await confirm('sendLostPhoto', 'sendLostPhotoContent', 'send')) bar.sendPicture?.(path, FileType.Image);
}

const chats: MoreAction['chats'] = ['private', 'club', 'party'];

const actions: MoreAction[] = [
  {
    chats,
    order: 10,
    icon: 'icon_footer_pic_black',
    label: 'photo',
    run: (bar) => bar.sendPicture && (() => pick(bar)),
  },
  {
    chats,
    order: 30,
    icon: 'icon_footer_camera_black',
    label: 'camera',
    run: (bar) => bar.sendPicture && (() => takePhoto(bar)),
  },
];

export default actions;
