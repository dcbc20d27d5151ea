import { View } from 'react-native';
import { Later } from '../../components/Later';
import { Spinner } from '../../components/Spinner';
import { centred, colors, W } from '../../components/theme';

/** What stands for a page while its code loads: the house's dark wall, so that nothing flashes; later with a ring. */
export const Blank = () => (
  <View style={wall}>
    <Later by={1000}>
      <Spinner size={40 * W} />
    </Later>
  </View>
);

const wall = { ...centred, flex: 1, backgroundColor: colors.night } as const;
