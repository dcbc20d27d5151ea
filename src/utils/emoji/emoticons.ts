/**
 * The three sets of animated emoticons. An emoticon is sent as a text message of its own, such as
 * "[:gifcool:]", which every client turns back into the picture.
 */
import type { AssetKey } from '../../core/asset';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { splitNames } from '../text/splitNames';

interface Emoticon {
  /** The emoticon's number within its set. */
  _index: number;
  /** The built-in pictures, still and moving, by their keys. */
  _pngImg: AssetKey;
  _gifImg: AssetKey;
  /** The code inside a message, "gifcool", and also the text key of the name that members see. */
  nickName: TextKey;
}

/** An emoticon with its name in the current language. */
export interface EmoticonItem extends Emoticon {
  name: string;
}

const emoticon = (pictures: string, index: number, nickName: string): Emoticon => ({
  _index: index,
  _pngImg: `${pictures}Png_${index}` as AssetKey,
  _gifImg: `${pictures}Gif_${index}` as AssetKey,
  nickName: nickName as TextKey,
});

const big = splitNames(`
  gifqinqin gifshafufu gifliangliang gifkeai gifai gifku gifheng giflalala gifyyy gifhuaixiao gifganga
  gifdeyi gifweixiao giftiaomei gifpiezui gifqisi gifdiantou gifresi giflove gifshengqi gifshengbing
  gifzhayan gifyanjing gifsleep gifxiaoku gifmimang gifcool gifzhenjing
`).map((name, i) => emoticon('emo', i + 1, name));

const numbers = (last: number) => Array.from({ length: last }, (_, i) => i + 1);
const wyw = numbers(16).map((n) => emoticon('wyw', n, `wywgif${n}`));
const banana = numbers(20)
  .filter((n) => n !== 14) // this emoticon is not offered, though it has its picture and its name
  .map((n) => emoticon('banana', n, `bananagif${n}`));

const byName = new Map<string, Emoticon>([...big, ...wyw, ...banana].map((item) => [item.nickName, item]));

const named = (item: Emoticon): EmoticonItem => ({ ...item, name: translate(item.nickName) });

export const getBigEmoList = (): EmoticonItem[] => big.map(named);
export const getWywEmoIcons = (): EmoticonItem[] => wyw.map(named);
export const getBananaIcons = (): EmoticonItem[] => banana.map(named);
export const getAllIcons = (): EmoticonItem[] => [...byName.values()].map(named);

export function haveEmo(name: string): EmoticonItem | undefined {
  const item = byName.get(name);
  return item && named(item);
}

/** The emoticon that a message consists of, if it is one. */
export function emoticonOf(text: string): EmoticonItem | undefined {
  const name = /^\[:([A-Za-z0-9]*):\]$/.exec(text)?.[1];
  return name ? haveEmo(name) : undefined;
}

/** A message as lists and summaries show it: "[Cool]" for an emoticon, any other text unchanged. */
export function formatMsgName(text: string): string {
  const item = emoticonOf(text);
  return item ? `[${item.name}]` : text;
}
