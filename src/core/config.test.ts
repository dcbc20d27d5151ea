import { expect, test } from 'vitest';
import { keyValue } from '../platform/keyValue';
import { buildSettings } from './buildSettings';
import {
  canSwitchCustomEnv,
  config,
  customizedEndPointKey,
  getEnvDesp,
  getEnvEndPoints,
  getOtherEnv,
  getUcloudEndpoint,
  initCustomizedEndPoint,
  setCustomizedEndPoint,
} from './config';
import { RuntimeEnv } from './enums';

const { dev, staging, stagingBk, production, custom } = RuntimeEnv;
const host = 'https://lab.example';

test('custom addresses take effect at once, are stored, and must name a host', async () => {
  expect(canSwitchCustomEnv()).toBe(false);
  expect(await setCustomizedEndPoint(host, 'wss://lab.example', host)).toBe(false);
  expect(await setCustomizedEndPoint(host, 'https://', host)).toBe(false);
  expect(await keyValue.get(customizedEndPointKey)).toBeNull();

  const written = setCustomizedEndPoint(`${host}/api`, host, host);
  expect(getEnvEndPoints(custom)).toEqual([`${host}/api`, host, host]);
  expect(await written).toBe(true);
  expect(canSwitchCustomEnv()).toBe(true);

  await keyValue.set(customizedEndPointKey, `{"php":"${host}/2","socket":"${host}","web":"${host}"}`);
  await initCustomizedEndPoint();
  expect(getEnvEndPoints(custom)[0]).toBe(`${host}/2`);
  for (const damaged of ['{"php":', 'null']) {
    await keyValue.set(customizedEndPointKey, damaged);
    await initCustomizedEndPoint();
    expect(getEnvEndPoints(custom)[0]).toBe(`${host}/2`);
  }
});

test('a tester can switch to every other environment, and an unknown one means production', () => {
  expect(getOtherEnv(staging)).toEqual([dev, stagingBk, production, custom]);
  expect(getOtherEnv(custom)).toEqual([dev, staging, stagingBk, production, custom]);
  expect(getEnvEndPoints(7 as RuntimeEnv)).toEqual(getEnvEndPoints(production));
  expect(getEnvDesp(7 as RuntimeEnv)).toBeUndefined();
});

test('files are sent unencrypted only to this machine, or while developing', () => {
  const endpoint = (address: string) => {
    buildSettings.storage = address;
    return getUcloudEndpoint();
  };
  expect(endpoint('http://localhost:8082/storage')).toBe('http://localhost:8082/storage');
  expect(endpoint('http://localhost.files.example')).toBe('https://localhost.files.example');
  config.debug = true;
  expect(endpoint('http://10.0.2.2:8082/storage')).toBe('http://10.0.2.2:8082/storage');
});
