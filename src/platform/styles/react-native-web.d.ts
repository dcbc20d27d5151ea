declare module 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps' {
  import type { StyleProp, ViewStyle } from 'react-native';

  /** The props of one animated element. */
  export interface Animation {
    _animatedView: unknown;
    __getValue(): { style?: StyleProp<ViewStyle> };
    __getAnimatedValue(): { style?: object };
    update(): void;
    setNativeView(element: unknown): void;
  }
  const AnimatedProps: { prototype: Animation };
  export default AnimatedProps;
}

declare module 'react-native-web/dist/exports/StyleSheet/preprocess' {
  export function createTransformValue(transforms: readonly object[]): string;
}
