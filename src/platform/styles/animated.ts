import { StyleSheet, type ViewStyle } from 'react-native';
import { createTransformValue } from 'react-native-web/dist/exports/StyleSheet/preprocess';
import AnimatedProps, {
  type Animation,
} from 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps';

/**
 * The animated styles that are written to the element directly. All other styles change the layout, or are
 * rarely animated.
 */
const direct = ['opacity', 'transform'] as const;

/** The elements to which this module has written styles, which React doesn't know about. */
const written = new WeakSet<HTMLElement>();

const { update, setNativeView } = AnimatedProps.prototype;

function write(element: HTMLElement, { opacity, transform }: ViewStyle): void {
  element.style.opacity = opacity === undefined ? '' : String(opacity);
  element.style.transform =
    typeof transform === 'object' ? createTransformValue(transform) : (transform ?? '');
}

const currentStyle = (animation: Animation) => StyleSheet.flatten(animation.__getValue().style) ?? {};

/**
 * In browsers, an animated component renders again for each frame, which slow phones can't keep up with. With
 * these methods, a frame only changes the element's style.
 */
Object.assign(AnimatedProps.prototype, {
  update(this: Animation) {
    const element = this._animatedView;
    const { style = {}, ...others } = this.__getAnimatedValue();
    const isDirect =
      element instanceof HTMLElement &&
      !Object.keys(others).length &&
      Object.keys(style).every(
        (name) => direct.includes(name as 'opacity') && element.style[name as 'opacity'],
      );
    if (!isDirect) return update.call(this);
    written.add(element);
    write(element, currentStyle(this));
  },
  /**
   * Runs after a render with other props. React doesn't write a style that equals the one it has rendered
   * last, so it is written here.
   */
  setNativeView(this: Animation, element: unknown) {
    setNativeView.call(this, element);
    if (element instanceof HTMLElement && written.has(element)) write(element, currentStyle(this));
  },
});
