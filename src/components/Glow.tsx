import { StyleSheet } from 'react-native';
import { config } from '../core/config';
import { MemberPicture } from './user/MemberPicture';

interface Props {
  uri: string | undefined;
  /** Continues the colours of the photo beyond this edge, to fill the space beside it. */
  beyond?: 'top' | 'bottom' | 'left' | 'right';
}

/** The blurred colours of a photo, as a background on black. Larger than its parent, which must clip it. */
export function Glow({ uri, beyond }: Props) {
  const photo = { uri, thumb: config.imgSize.homeItemImgScaleSize_414_414 };
  if (!beyond) return <MemberPicture {...photo} blurRadius={40} style={styles.glow} />;
  const style = [StyleSheet.absoluteFill, styles[beyond]];
  return (
    <>
      {/* In browsers, a blurred picture fades at its edges. This one shows the same colours behind them. */}
      <MemberPicture {...photo} contentFit="fill" style={style} />
      <MemberPicture {...photo} contentFit="fill" blurRadius={20} style={style} />
    </>
  );
}

/** A blurred picture fades at its edges, so its edges lie outside the parent. */
const outside = -50;

// The copy is mirrored and stretched: beside the photo, it continues the photo's edge and shows no face.
const above = { height: '900%', transform: [{ scaleY: -1 }] } as const;
const beside = { width: '900%', transform: [{ scaleX: -1 }] } as const;

const styles = StyleSheet.create({
  glow: { position: 'absolute', top: outside, bottom: outside, left: outside, right: outside, opacity: 0.6 },
  top: { ...above, top: 'auto' },
  bottom: { ...above, bottom: 'auto' },
  left: { ...beside, left: 'auto' },
  right: { ...beside, right: 'auto' },
});
