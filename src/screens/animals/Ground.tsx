import { StyleSheet } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';

interface Props {
  name: PictureName;
  width: number;
  height: number;
  /** Keeps its shape, and may be cut at the edges. */
  cover?: boolean;
}

/** A painted picture that lies under everything beside it. */
export const Ground = ({ cover = false, ...picture }: Props) => (
  <Picture {...picture} resizeMode={cover ? 'cover' : 'stretch'} style={styles.ground} />
);

const styles = StyleSheet.create({ ground: { position: 'absolute', top: 0, left: 0 } });
