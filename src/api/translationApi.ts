import { buildSettings } from '../core/buildSettings';
import { config } from '../core/config';
import { debugRecorder } from '../core/debugRecorder';
import { session } from '../core/session';
import { randomId, sha256 } from '../platform/digest';
import { http } from '../platform/http';
import { TimeUtils } from '../utils/time/TimeUtils';
import { withQuery } from './path';

interface Translation {
  /** "0" when all went well. */
  errorCode: string;
  translation: string[];
}

/** The part of a text that the request's signature covers: of a long one, the beginning, length and end. */
const signedPart = (text: string) =>
  text.length <= 20 ? text : text.slice(0, 10) + text.length + text.slice(-10);

async function ask(address: string, fields: object): Promise<string> {
  const url = withQuery(address, fields);
  const record = debugRecorder.createReqProgress(url, {}, 'POST');
  try {
    const response = await http.request({ method: 'POST', url, limit: config.api.overtime });
    const { status, headers: responseHeader } = response;
    const responseBody: Translation = JSON.parse(response.text);
    Object.assign(record, { status, responseHeader, responseBody, responseStamp: Date.now() });
    const { errorCode, translation } = responseBody;
    if (status !== 200 || errorCode !== '0' || typeof translation?.[0] !== 'string')
      throw new Error(`No translation: status ${status}, code ${errorCode}`);
    return translation[0];
  } catch (error) {
    Object.assign(record, { errorStamp: Date.now(), error });
    throw error;
  } finally {
    debugRecorder.insertFetchData(record);
  }
}

interface Languages {
  from: string;
  to: string;
}

async function askSigned(q: string, languages: Languages): Promise<string> {
  const { translateKey: appKey, translateSecret: secret, translateSigned } = buildSettings;
  const salt = randomId();
  const curtime = Math.round(TimeUtils.now() / 1000);
  const sign = await sha256(appKey + signedPart(q) + salt + curtime + secret);
  return ask(translateSigned, { q, appKey, salt, ...languages, curtime, sign, signType: 'v3' });
}

/** Translates between Chinese and English: with a free service or, if it fails, with one that needs a key. */
export const translationApi = {
  /** Translates into the language of the app. Rejects when both services fail. */
  async translate(text: string): Promise<string> {
    if (!text) return text;
    const languages =
      session.appStore.lang === 'zh' ? { from: 'en', to: 'zh-CHS' } : { from: 'zh-CHS', to: 'en' };
    return ask(buildSettings.translateFree, { q: text, ...languages }).catch(() =>
      askSigned(text, languages),
    );
  },
};
