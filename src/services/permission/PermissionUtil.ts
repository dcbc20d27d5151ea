import { pageInFront, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { inChinese, translate } from '../../i18n/translate';
import { device } from '../../platform/device';
import { permissions } from '../../platform/permissions';
import type { PermissionName } from '../../platform/permissions/types';

export const Permission = {
  CAMERA: 'camera',
  PHOTO: 'photo',
  MICROPHONE: 'microphone',
  LOCATION: 'location',
  PHONE_CALL: 'callPhone',
  STORAGE: 'storage',
  NOTIFICATION: 'notification',
} as const satisfies Record<string, PermissionName>;

const names: Record<PermissionName, [chinese: string, english: string]> = {
  camera: ['相机', 'Camera'],
  photo: ['相册', 'Photo'],
  microphone: ['麦克风', 'Microphone'],
  location: ['位置', 'Location'],
  callPhone: ['电话', 'Phone'],
  storage: ['读写', 'Storage'],
  notification: ['通知', 'Notifications'],
  headset: ['附近的设备', 'Nearby devices'],
};
const nameOf = (permission: PermissionName) => names[permission][inChinese() ? 0 : 1];

const statesOf = (list: PermissionName[]) => Promise.all(list.map((one) => permissions.check(one)));

/** What cameras, albums and recorders use, in the order in which a member is asked. */
const media: PermissionName[] = ['microphone', 'photo', 'camera', 'storage'];

/**
 * The media picker of Android always takes pictures, records and stores files, whether it is opened for the
 * camera or the album.
 */
const neededFor = (wanted: PermissionName[]) =>
  permissions.asksFirst && (wanted.includes('camera') || wanted.includes('photo'))
    ? media
    : media.filter((one) => wanted.includes(one));

let explaining = false;

async function showDenied(denied: PermissionName[]): Promise<void> {
  const { type } = await ui.ask({
    type: 1,
    title: translate('permissionDenied'),
    content: format(translate('permissionDeniedContent'), {
      permissions: denied.map(nameOf).join(translate('with')),
    }),
    btnString: translate(device.facts().platform === 'ios' ? 'openSetting' : 'confirm'),
  });
  if (type === 'confirm') await permissions.openSettings();
}

export const PermissionUtil = {
  /**
   * For saving pictures: asks for missing permissions, up to the first refusal. True at once on systems where
   * the app needn't ask.
   */
  async deal(list: PermissionName[]): Promise<boolean> {
    if (!permissions.asksFirst) return true;
    const isHere = pageInFront();
    const states = await statesOf(list);
    for (const permission of list.filter((_, i) => states[i] !== 'granted')) {
      if ((await permissions.request(permission)) === 'granted') continue;
      if (isHere()) ui.ask({ title: format(translate('permissionAllowTip'), { name: nameOf(permission) }) });
      return false;
    }
    return true;
  },

  /** Tells which permissions are refused and leads to the phone's settings. One such dialog at a time. */
  showPermissionDeniedConfirm(denied: PermissionName[]): void {
    if (explaining) return;
    explaining = true;
    showDenied(denied).finally(() => {
      explaining = false;
    });
  },

  /** For cameras, microphones and albums: asks for what is undecided and explains what is refused. */
  async checkPermissions(wanted: PermissionName[]): Promise<boolean> {
    const list = neededFor(wanted);
    const states = await statesOf(list);
    const denied = list.filter((_, i) => states[i] === 'refused');
    for (const permission of list.filter((_, i) => states[i] === 'undecided'))
      if ((await permissions.request(permission)) === 'refused') denied.push(permission);
    if (denied.length) PermissionUtil.showPermissionDeniedConfirm(denied);
    return !denied.length;
  },

  /**
   * Asks for permission to read the phone's position. Explains a refusal, unless the device does so itself.
   */
  requestLocation: (): Promise<boolean> =>
    permissions.asksFirst ? PermissionUtil.deal(['location']) : PermissionUtil.requestNewLocation(),

  /** Asks for the phone's position during the registration, where a refusal isn't explained. */
  requestNewLocation: async (): Promise<boolean> => (await permissions.request('location')) === 'granted',
};
