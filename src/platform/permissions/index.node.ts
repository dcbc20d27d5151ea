import { life } from '../life/index.node';
import type { PermissionName, PermissionState, Permissions } from './types';

/** The states that a test has set. Other permissions are granted when the app requests them. */
export const permissionStates: Partial<Record<PermissionName, PermissionState>> = {};

export const permissions: Permissions = {
  asksFirst: true,
  check: (name) => life.guard(Promise.resolve(permissionStates[name] ?? 'undecided')),
  request(name) {
    permissionStates[name] ??= 'granted';
    return this.check(name);
  },
  openSettings: async () => {},
};
