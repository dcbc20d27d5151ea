import { expect, test, vi } from 'vitest';
import { userApi } from '../../api/userApi';
import { permissionStates } from '../../platform/permissions/index.node';
import { getGeoLocation, updateGeoLocation } from './geoLocation';

test('the position of the phone is sent only with permission', async () => {
  const answer = { user_info: { city: 'Shanghai' } } as Awaited<ReturnType<typeof userApi.updateLocation>>;
  const upload = vi.spyOn(userApi, 'updateLocation').mockResolvedValue(answer);
  const done = vi.fn();

  expect(await updateGeoLocation(false)).toBe(false); // no permission yet, and `false` forbids to ask for it
  expect(upload).not.toHaveBeenCalled();

  permissionStates.location = 'granted';
  expect(await updateGeoLocation(false)).toBe(true);
  await getGeoLocation(done);
  expect(done).toHaveBeenCalledExactlyOnceWith(answer);

  upload.mockRejectedValue(new Error('no network'));
  expect(await updateGeoLocation(true)).toBe(false);
  await getGeoLocation(done);
  expect(done).toHaveBeenCalledOnce();
});
