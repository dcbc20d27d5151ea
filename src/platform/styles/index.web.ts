import { StyleSheet } from 'react-native';
import './animated';

const { create } = StyleSheet;

/**
 * In browsers, `StyleSheet.create` makes CSS rules of all styles as soon as their module runs. With this,
 * each style waits until it is used. A start doesn't show most of them: Home comes with a tenth less work.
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
