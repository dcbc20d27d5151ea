import { StyleSheet } from 'react-native';
import { config } from '../core/config';
import { MemberPicture } from './user/MemberPicture';

interface Props {
  uri: string | undefined;
  /** Only what goes on from this edge of the photo. */
  beyond?: 'top' | 'bottom' | 'left' | 'right';
}

/** A photo's own colours, all over what lies above the night. What holds it cuts off what is wider. */
export const Glow = ({ uri, beyond }: Props) => (
  <MemberPicture
    uri={uri}
    thumb={config.imgSize.homeItemImgScaleSize_414_414}
    blurRadius={beyond ? 20 : 40}
    contentFit={beyond && 'fill'}
    style={[styles.glow, beyond && styles[beyond]]}
  />
);

/** A blurred picture fades at its own edges: they lie outside. */
const outside = -50;
/** Beside an edge, colours stay where they are on the photo: little of it may lie outside. */
const aside = -20;

// Drawn out, so that they are reflections of the edge, and not of a face.
const above = { left: aside, right: aside, height: '900%', opacity: 1, transform: [{ scaleY: -1 }] } as const;
const beside = { top: aside, bottom: aside, width: '900%', opacity: 1, transform: [{ scaleX: -1 }] } as const;

const styles = StyleSheet.create({
  glow: { position: 'absolute', top: outside, bottom: outside, left: outside, right: outside, opacity: 0.6 },
  top: { ...above, top: 'auto' },
  bottom: { ...above, bottom: 'auto' },
  left: { ...beside, left: 'auto' },
  right: { ...beside, right: 'auto' },
});
