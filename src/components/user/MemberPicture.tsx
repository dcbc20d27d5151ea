import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { RemotePicture } from '../RemotePicture';
import { colors } from '../theme';

type Props = Omit<ComponentProps<typeof RemotePicture>, 'otherwise'>;

/** A member's photo in any shape. A silhouette replaces a photo that is missing or can't be loaded. */
export const MemberPicture = (props: Props) => (
  <RemotePicture
    {...props}
    otherwise="placeholderImage"
    // A photo that leaves a part of its box free must not be framed by the veil.
    style={[!props.contentFit && styles.awaited, props.style]}
  />
);

const styles = StyleSheet.create({ awaited: { backgroundColor: colors.awaited } });
