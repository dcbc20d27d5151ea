import { StyleSheet } from 'react-native';
import './animated';

const { create } = StyleSheet;

/**
 * In a browser, each style is made into rules as soon as its module runs. Here that waits until the style is used: most
 * of them belong to what a start doesn't show, and Home comes with a tenth less work.
 */
function createWhenUsed(styles: Record<string, object>): object {
  const ready = {};
  for (const [name, style] of Object.entries(styles))
    Object.defineProperty(ready, name, {
      enumerable: true,
      configurable: true,
      get() {
        const value = create({ [name]: style })[name];
        Object.defineProperty(ready, name, { value, enumerable: true });
        return value;
      },
    });
  return ready;
}

Object.assign(StyleSheet, { create: createWhenUsed });
