import { type ImageProps, StyleSheet, unstable_createElement } from 'react-native';

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill' } as const;

/**
 * A single `img` element. React Native's `Image` takes three elements in a browser, loads the picture
 * separately and then renders again: too much for Home, which has twenty of the app's own pictures.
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
