import { type ImageProps, StyleSheet, unstable_createElement } from 'react-native';

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill' } as const;

/**
 * The `Image` of browsers is three elements, loads its picture apart and draws itself again when that has come. Home has
 * twenty of the app's own pictures: each is one element that the browser itself fills.
 */
export const PlainImage = ({ source, resizeMode, style, ...rest }: ImageProps) =>
  unstable_createElement('img', {
    ...rest,
    src: (source as { uri: string }).uri,
    draggable: false,
    style: [styles.image, { objectFit: fits[resizeMode as keyof typeof fits] }, style],
  });

const styles = StyleSheet.create({
  image: { position: 'relative', boxSizing: 'border-box', flexShrink: 0, minWidth: 0, minHeight: 0 },
});
