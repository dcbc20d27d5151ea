/** Props and styles that only work in browsers. Phones ignore them. */
import 'react-native';

declare module 'react-native' {
  /** Creates an HTML element that takes the styles of a `View`. Missing on phones. */
  export function unstable_createElement(name: string, props: object): React.JSX.Element;
}

// biome-ignore lint/suspicious/noReactNativeDeepImports: TypeScript extends a type only in the module that declares it
declare module 'react-native/Libraries/StyleSheet/StyleSheetTypes' {
  interface ViewStyle {
    touchAction?: 'none';
    scrollSnapType?: 'x mandatory' | 'y mandatory';
    scrollSnapAlign?: 'start' | 'center' | 'end';
    scrollSnapStop?: 'always';
    userSelect?: 'auto' | 'none' | 'text' | 'contain' | 'all';
    WebkitTouchCallout?: 'none';
    overflowX?: 'hidden';
    overflowY?: 'hidden';
  }
  interface TextStyle {
    textShadow?: string;
  }
}

// biome-ignore lint/suspicious/noReactNativeDeepImports: TypeScript extends a type only in the module that declares it
declare module 'react-native/Libraries/Components/View/ViewPropTypes' {
  interface ViewProps {
    /** Excluded from touches, from the keyboard's focus and from screen readers. */
    inert?: boolean;
    dataSet?: Record<string, string>;
    onKeyDown?(event: { key: string; preventDefault(): void }): void;
    onClick?(): void;
    onMouseDown?(): void;
    onMouseUp?(): void;
    onWheel?(): void;
  }
}
