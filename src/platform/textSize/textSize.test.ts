import { createElement, type ReactElement } from 'react';
import { expect, test } from 'vitest';
import { keepTextSize } from './index';

test('texts ignore the size of the system unless they ask for it', () => {
  const Text = Object.assign(() => null, { Part: 'kept' });
  const toolkit = {
    get Text() {
      return Text;
    },
    TextInput: () => null,
  };
  keepTextSize(toolkit);
  const drawn = (props: object) => (toolkit.Text as (props: object) => unknown)(props) as ReactElement;
  expect(drawn({ id: 'a' })).toEqual(createElement(Text, { allowFontScaling: false, id: 'a' } as object));
  expect(drawn({ allowFontScaling: true }).props).toEqual({ allowFontScaling: true });
  expect(toolkit.Text.Part).toBe('kept');
});
