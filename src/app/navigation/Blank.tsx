import { View } from 'react-native';
import { colors } from '../../components/theme';

/** What stands for a page while its code loads: the house's dark wall, so that nothing flashes. */
export const Blank = () => <View style={{ flex: 1, backgroundColor: colors.night }} />;
