import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { Image, type ImageResizeMode, type ImageStyle, type StyleProp, View } from 'react-native';
import {
  Asset,
  type AssetKey,
  assetSize,
  type I18nAssetKey,
  i18nAssetSize,
  i18nAssets,
  type Picture as Source,
} from '../core/asset';
import type { TextKey } from '../i18n/keys';
import { inChinese, translate } from '../i18n/translate';
import { PlainImage } from './PlainImage';
import { W } from './theme';
import { useAutoRetry } from './useRetryOnReconnect';

export type PictureName = AssetKey;

interface Look {
  /** The longer side of the picture in points; by default the size that the picture was drawn for. */
  size?: number;
  /** Either `width` or `height` is enough: the other one follows from the picture's proportions. */
  width?: number;
  height?: number;
  /** What screen readers say, when no text beside the picture says the same. */
  label?: string;
  tint?: string;
  resizeMode?: ImageResizeMode;
  style?: StyleProp<ImageStyle>;
}

interface Size {
  width: number;
  height: number;
}

function fitted(own: Size, { size, width, height }: Look): Size {
  const shape = own.width / own.height;
  if (size !== undefined)
    return shape > 1 ? { width: size, height: size / shape } : { width: size * shape, height: size };
  if (width !== undefined) return { width, height: height ?? width / shape };
  if (height !== undefined) return { width: height * shape, height };
  return { width: own.width * W, height: own.height * W };
}

/**
 * One of the app's own pictures. Phones have its file in the app. A browser has to load the file: the picture
 * gets a fixed size, stays invisible until it has loaded, and is loaded again after a failure.
 */
function LocalImage({ source, own, look }: { source: Source; own: Size; look: Look }) {
  const [{ tries, failed }, setState] = useState({ tries: 0, failed: false });
  const again = useCallback(() => setState(({ tries }) => ({ tries: tries + 1, failed: false })), []);
  useAutoRetry(failed, again);
  const Shown = look.tint ? Image : PlainImage;
  return (
    <Shown
      key={tries}
      source={source}
      alt={look.label}
      aria-hidden={!look.label}
      resizeMode={look.resizeMode ?? 'contain'}
      style={[
        fitted(own, look),
        look.tint ? { tintColor: look.tint } : null,
        look.style,
        failed && { opacity: 0 },
      ]}
      onError={() => setState({ tries, failed: true })}
    />
  );
}

/** Pictures that stand for a word, mostly behind a number. */
const words: Partial<Record<PictureName, TextKey>> = { icon_diamonds: 'diamonds', diamond: 'diamonds' };

/** One of the app's own pictures. */
export function Picture({ name, ...look }: Look & { name: PictureName }) {
  const word = words[name];
  const label = look.label ?? (word && translate(word));
  return <LocalImage source={Asset[name]} own={assetSize(name)} look={{ ...look, label }} />;
}

/**
 * One of several pictures that take turns. All are loaded from the start: a browser may be offline when the
 * turn of another picture comes.
 */
export const PictureInTurn = ({
  names,
  shown,
  ...look
}: Look & { names: PictureName[]; shown: PictureName }) => (
  <View>
    {[...new Set(names)].map((name) => (
      <Picture key={name} name={name} {...look} style={[look.style, name !== shown && waiting]} />
    ))}
  </View>
);
const waiting = { position: 'absolute', opacity: 0 } as const;

/** A picture with words in it: each language has its own. */
export const LocalPicture = observer(({ name, ...look }: Look & { name: I18nAssetKey }) => {
  const lang = inChinese() ? 'zh' : 'en';
  return <LocalImage source={i18nAssets[lang][name]} own={i18nAssetSize(name, lang)} look={look} />;
});
