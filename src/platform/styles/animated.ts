import { StyleSheet, type ViewStyle } from 'react-native';
import { createTransformValue } from 'react-native-web/dist/exports/StyleSheet/preprocess';
import AnimatedProps, {
  type Animation,
} from 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps';

/** What moves and fades. All else that can be animated changes the layout, or is rare. */
const direct = ['opacity', 'transform'] as const;

/** Whose styles React no longer knows. */
const written = new WeakSet<HTMLElement>();

const { update, setNativeView } = AnimatedProps.prototype;

function write(element: HTMLElement, { opacity, transform }: ViewStyle): void {
  element.style.opacity = opacity === undefined ? '' : String(opacity);
  element.style.transform =
    typeof transform === 'object' ? createTransformValue(transform) : (transform ?? '');
}

const drawnStyle = (animation: Animation) => StyleSheet.flatten(animation.__getValue().style) ?? {};

/**
 * In a browser, React draws whatever is animated anew for each frame, with all that this costs a slow phone. Here a frame
 * only changes the element's style.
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
    write(element, drawnStyle(this));
  },
  /** After a drawing with other props: React leaves a style alone that is as it last drew it. */
  setNativeView(this: Animation, element: unknown) {
    setNativeView.call(this, element);
    if (element instanceof HTMLElement && written.has(element)) write(element, drawnStyle(this));
  },
});
