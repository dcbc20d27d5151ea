import { View } from 'react-native';
import { colors } from '../../components/theme';

/** The empty page of the tab that opens the world wall above the tabs. */
export default function BlankScreen() {
  return <View style={{ flex: 1, backgroundColor: colors.night }} />;
}
