import { StyleSheet } from 'react-native';
import { config } from '../core/config';
import { RemotePicture } from './RemotePicture';

/** A photo's own colours, all over what lies above the night. */
export const Glow = ({ uri }: { uri: string | undefined }) => (
  <RemotePicture
    uri={uri}
    thumb={config.imgSize.homeItemImgScaleSize_414_414}
    blurRadius={40}
    style={styles.glow}
  />
);

const styles = StyleSheet.create({ glow: { ...StyleSheet.absoluteFill, opacity: 0.6 } });
