import { userApi } from '../../api/userApi';
import type { SelfInfo } from '../../models/user';
import { permissions } from '../../platform/permissions';
import { readPosition } from '../../platform/place';
import { PermissionUtil } from '../permission/PermissionUtil';

type Located = { user_info: SelfInfo };

const upload = ({ longitude, latitude }: { longitude: number; latitude: number }): Promise<Located> =>
  userApi.updateLocation({ longitude, latitude });

/**
 * Reads where the phone is, tells the service and hands on its answer, which names the city. Without permission
 * nothing is called; only a position that can't be read counts as an error.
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

/** Tells the service where the phone is, and resolves to whether that went well. */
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
