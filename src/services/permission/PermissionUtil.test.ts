import { beforeEach, expect, test, vi } from 'vitest';
import { type Dialog, type DialogResult, installUi, type Ui } from '../../core/ui';
import { speak } from '../../i18n/testing';
import { permissions } from '../../platform/permissions';
import { permissionStates } from '../../platform/permissions/index.node';
import type { PermissionName, PermissionState } from '../../platform/permissions/types';
import { Permission, PermissionUtil } from './PermissionUtil';

const { CAMERA, PHOTO, MICROPHONE, LOCATION, STORAGE } = Permission;

let dialogs: Dialog[];
let answer: (result: DialogResult) => void;
let asked: PermissionName[];

/** `device`: the permissions so far. The member refuses those in `refusing`. */
function phone(
  device: Partial<Record<PermissionName, PermissionState>>,
  refusing: PermissionName[] = [],
  asksFirst = true,
): void {
  for (const name of Object.values(Permission)) delete permissionStates[name];
  Object.assign(permissionStates, device);
  Object.assign(permissions, { asksFirst });
  asked = [];
  vi.spyOn(permissions, 'request').mockImplementation(async (name) => {
    asked.push(name);
    permissionStates[name] = refusing.includes(name) ? 'refused' : 'granted';
    return permissionStates[name];
  });
}

beforeEach(() => {
  speak('en');
  dialogs = [];
  installUi({
    ask: (dialog) => {
      dialogs.push(dialog);
      return new Promise((resolve) => {
        answer = resolve;
      });
    },
  } as Ui);
});

test('opening the album on Android asks for all permissions that its picker needs', async () => {
  phone({ photo: 'granted', camera: 'restricted' });
  expect(await PermissionUtil.checkPermissions([PHOTO])).toBe(true);
  expect(asked).toEqual([MICROPHONE, STORAGE]);
  phone({}, [], false);
  expect(await PermissionUtil.checkPermissions([PHOTO])).toBe(true);
  expect(asked).toEqual([PHOTO]);
});

test('one dialog names everything refused, before and now, and leads to the settings', async () => {
  phone({ photo: 'refused', camera: 'granted', storage: 'granted' }, [MICROPHONE]);
  const settings = vi.spyOn(permissions, 'openSettings');
  expect(await PermissionUtil.checkPermissions([CAMERA])).toBe(false);
  expect(await PermissionUtil.checkPermissions([CAMERA])).toBe(false);
  expect(dialogs).toHaveLength(1);
  expect(dialogs[0].content).toMatch(/Photo.*Microphone/);

  answer({ type: 'confirm', notShowAgain: false });
  await vi.waitFor(() => expect(settings).toHaveBeenCalledOnce());
  await PermissionUtil.checkPermissions([CAMERA]);
  expect(dialogs).toHaveLength(2);
});

test('saving a picture stops at the first refusal', async () => {
  phone({}, [PHOTO]);
  expect(await PermissionUtil.deal([PHOTO, STORAGE])).toBe(false);
  expect(asked).toEqual([PHOTO]);
  expect(dialogs.map(({ title }) => title)).toEqual([expect.stringContaining('access your Photo')]);
  phone({}, [PHOTO], false);
  expect(await PermissionUtil.deal([PHOTO, STORAGE])).toBe(true);
});

test('a refused location is explained, but not during the registration', async () => {
  phone({}, [LOCATION]);
  expect(await PermissionUtil.requestNewLocation()).toBe(false);
  expect(dialogs).toHaveLength(0);
  expect(await PermissionUtil.requestLocation()).toBe(false);
  expect(dialogs).toHaveLength(1);
});
