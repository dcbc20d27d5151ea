import { StyleSheet } from 'react-native';
import { config } from '../core/config';
import { RemotePicture } from './RemotePicture';

interface Props {
  uri: string | undefined;
  /** Only what goes on from this edge of the photo. */
  beyond?: 'top' | 'bottom';
}

/** A photo's own colours, all over what lies above the night. What holds it cuts off what is wider. */
export const Glow = ({ uri, beyond }: Props) => (
  <RemotePicture
    uri={uri}
    thumb={config.imgSize.homeItemImgScaleSize_414_414}
    blurRadius={beyond ? 20 : 40}
    contentFit={beyond && 'fill'}
    style={[styles.glow, beyond && [styles.reflected, styles[beyond]]]}
  />
);

/** A blurred picture fades at its own edges: they lie outside. */
const outside = -50;

const styles = StyleSheet.create({
  glow: { position: 'absolute', top: outside, bottom: outside, left: outside, right: outside, opacity: 0.6 },
  // Drawn out, so that it is a reflection of the edge, and not of a face.
  reflected: { height: '900%', opacity: 1, transform: [{ scaleY: -1 }] },
  top: { top: 'auto' },
  bottom: { bottom: 'auto' },
});
