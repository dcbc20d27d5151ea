import { withTimeout } from '../../core/withTimeout';
import type { PermissionName, PermissionState, Permissions } from './types';

const states: Record<string, PermissionState> = {
  granted: 'granted',
  denied: 'refused',
  prompt: 'undecided',
};

/**
 * The permissions that browsers have, by the browsers' names for them. For photos and files, they open a picker
 * of their own, which is consent enough.
 */
const names: Partial<Record<PermissionName, string>> = {
  camera: 'camera',
  microphone: 'microphone',
  location: 'geolocation',
  notification: 'notifications',
};

const useOnce = async (media: MediaStreamConstraints) => {
  for (const track of (await navigator.mediaDevices.getUserMedia(media)).getTracks()) track.stop();
};

/** Makes the browser ask for a permission, which it does when the feature is used. */
const asks: Partial<Record<PermissionName, () => Promise<unknown>>> = {
  camera: () => useOnce({ video: true }),
  microphone: () => useOnce({ audio: true }),
  location: () =>
    new Promise((done, fail) =>
      navigator.geolocation.getCurrentPosition(done, fail, { timeout: 1000, maximumAge: Infinity }),
    ),
  notification: async () => globalThis.Notification.requestPermission(),
};

/**
 * Milliseconds for the member to answer the browser's question. If he doesn't, he is asked again when the
 * feature is used.
 */
const timeout = 15_000;

export const permissions: Permissions = {
  asksFirst: false,
  async check(name) {
    if (!names[name]) return 'granted';
    const answer = await navigator.permissions
      .query({ name: names[name] as globalThis.PermissionName })
      .catch(() => undefined); // not every browser knows the name of every permission
    return answer ? states[answer.state] : 'undecided';
  },
  async request(name) {
    const asked = asks[name]?.();
    if (asked) await withTimeout(timeout, asked).catch(() => {}); // a refusal shows in the permission's state
    return this.check(name);
  },
  async openSettings() {},
};
