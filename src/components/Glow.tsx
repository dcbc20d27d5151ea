import { StyleSheet } from 'react-native';
import { config } from '../core/config';
import { MemberPicture } from './user/MemberPicture';

interface Props {
  uri: string | undefined;
  /** Continues the colours of the photo beyond this edge, to fill the space beside it. */
  beyond?: 'top' | 'bottom' | 'left' | 'right';
}

/** The blurred colours of a photo, as a background on black. Larger than its parent, which must clip it. */
export const Glow = ({ uri, beyond }: Props) => (
  <MemberPicture
    uri={uri}
    thumb={config.imgSize.homeItemImgScaleSize_414_414}
    blurRadius={beyond ? 20 : 40}
    contentFit={beyond && 'fill'}
    style={[styles.glow, beyond && styles[beyond]]}
  />
);

/** A blurred picture fades at its edges, so its edges lie outside the parent. */
const outside = -50;
/**
 * How far the blurred copy beside a photo reaches past the photo's corners: only by the part that fades,
 * twice the blur radius. A larger copy wouldn't line up with the photo.
 */
const aside = -40;

// The blurred copy is mirrored and stretched: beside the photo, it continues the photo's edge and shows no
// face.
const above = { left: aside, right: aside, height: '900%', opacity: 1, transform: [{ scaleY: -1 }] } as const;
const beside = { top: aside, bottom: aside, width: '900%', opacity: 1, transform: [{ scaleX: -1 }] } as const;

const styles = StyleSheet.create({
  glow: { position: 'absolute', top: outside, bottom: outside, left: outside, right: outside, opacity: 0.6 },
  top: { ...above, top: 'auto' },
  bottom: { ...above, bottom: 'auto' },
  left: { ...beside, left: 'auto' },
  right: { ...beside, right: 'auto' },
});
