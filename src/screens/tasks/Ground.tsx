import { StyleSheet } from 'react-native';
import { Picture } from '../../components/Picture';
import { Style } from '../../components/theme';

const { windowWidth, windowHeight } = Style.Constants;

/** The evening sky behind the lists of tasks. */
export const Ground = () => (
  <Picture
    name="task_bg"
    width={windowWidth}
    height={windowHeight}
    resizeMode="cover"
    style={StyleSheet.absoluteFill}
  />
);
