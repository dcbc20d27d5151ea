import { userApi } from '../../api/userApi';
import type { SelfInfo } from '../../models/user';
import { permissions } from '../../platform/permissions';
import { readPosition } from '../../platform/place';
import { PermissionUtil } from '../permission/PermissionUtil';

type Located = { user_info: SelfInfo };

const upload = ({ longitude, latitude }: { longitude: number; latitude: number }): Promise<Located> =>
  userApi.updateLocation({ longitude, latitude });

/**
 * Sends the position of the phone to the service, and calls `done` with the response, which has the city.
 * `error` is called when the position can't be read. Without permission or a response, neither is called.
 */
export async function getGeoLocation(
  done: (answer: Located) => void,
  error?: (reason: unknown) => void,
): Promise<void> {
  if (!(await PermissionUtil.requestLocation())) return;
  const position = await readPosition().catch((reason) => error?.(reason));
  const answer = position && (await upload(position).catch(() => undefined));
  if (answer) done(answer);
}

/** Sends the position of the phone to the service, and resolves with whether that worked. */
export async function updateGeoLocation(ask: boolean): Promise<boolean> {
  try {
    const granted = ask
      ? await PermissionUtil.requestLocation()
      : (await permissions.check('location')) === 'granted';
    if (granted) await upload(await readPosition());
    return granted;
  } catch {
    return false;
  }
}
