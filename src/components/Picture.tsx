import { View } from 'react-native';

/** Stands in until the built-in pictures have landed. */
export function Picture({ name: _name, size = 20 }: { name: string; size?: number }) {
  return <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: '#CFA948' }} />;
}
