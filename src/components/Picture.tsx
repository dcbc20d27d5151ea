import { View } from 'react-native';

/** Stands in until the built-in pictures have landed. */
export function Picture({
  name: _name,
  size = 20,
  width = size,
  height = size,
}: {
  name: string;
  size?: number;
  width?: number;
  height?: number;
}) {
  return <View style={{ width, height, borderRadius: height / 2, backgroundColor: '#CFA948' }} />;
}
