import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { circle, colors } from '../theme';
import { whenKnown } from '../whenKnown';

interface Props {
  /** The size of the picture. */
  size: number;
  nameStyle: StyleProp<TextStyle>;
}

/** Keeps the room of a member in a grid who is still loading: picture and name. */
export const AwaitedUser = ({ size, nameStyle }: Props) => (
  <>
    <View style={[circle(size), styles.picture]} />
    <Text style={nameStyle}>{whenKnown(undefined)}</Text>
  </>
);

const styles = StyleSheet.create({ picture: { backgroundColor: colors.awaited } });
