import { View } from 'react-native';
import { colors } from '../../components/theme';

/** Lies below the tabs while the world wall is open above them. */
export default function BlankScreen() {
  return <View style={{ flex: 1, backgroundColor: colors.night }} />;
}
