import { StyleSheet } from 'react-native';
import './animated';

const { create } = StyleSheet;

/**
 * In browsers, `StyleSheet.create` makes CSS rules for all styles of a module as soon as the module runs.
 * This function makes the rules of a style when it is first used. Most aren't needed at the start, so Home
 * appears earlier.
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
