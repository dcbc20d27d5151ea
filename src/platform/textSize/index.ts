import { type ComponentType, createElement } from 'react';

type Words = ComponentType<{ allowFontScaling?: boolean }>;

const withOwnSize = (scaling: Words): Words =>
  Object.assign((props: object) => createElement(scaling, { allowFontScaling: false, ...props }), scaling);

/**
 * Texts keep the size that their page was drawn for, whatever the system's own text size is: at twice the
 * size, names and prices run out of their rows. React Native has no setting for that, so its two text
 * components are replaced by ones whose default for `allowFontScaling` is false. A text that may grow sets it
 * to true.
 */
export function keepTextSize(toolkit: Record<string, Words> = require('react-native')): void {
  for (const name of ['Text', 'TextInput'])
    Object.defineProperty(toolkit, name, { value: withOwnSize(toolkit[name]) });
}
