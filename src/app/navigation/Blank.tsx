import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Spinner } from '../../components/Spinner';
import { colors, W } from '../../components/theme';

const patience = 1000;
const wall = {
  flex: 1,
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: colors.night,
} as const;

/** What stands for a page while its code loads: the house's dark wall, so that nothing flashes; later with a ring. */
export function Blank() {
  const [late, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), patience);
    return () => clearTimeout(timer);
  }, []);
  return <View style={wall}>{late && <Spinner size={40 * W} />}</View>;
}
