import { expect, test } from 'vitest';
import { changeCode, pressKey, type Step } from './smsCode';

/** Formats a step: "1_34" are the boxes, "@2" is the focused box, and "!" marks a complete code. */
const formatted = (step: Step | undefined) =>
  step && `${step.digits.map((digit) => digit || '_').join('')}@${step.focus + 1}${step.done ? '!' : ''}`;
const boxes = (text: string) => [...text].map((digit) => (digit === '_' ? '' : digit));

test.each([
  ['____', 1, '7', '7___@2'],
  ['7___', 2, '8', '78__@3'],
  ['789_', 4, '0', '7890@4!'],
  ['7_90', 2, '8', '7890@3!'],
  ['____', 1, '7890', '7890@4!'],
  ['12__', 1, '78901', '7890@4!'],
  ['____', 1, '７８９０ ', '7890@4!'],
  ['____', 1, '78x0', undefined],
  ['7___', 1, '78', undefined],
  ['7___', 1, '789', undefined],
  ['7___', 2, 'x', '7___@2'],
  ['78__', 2, '', '7___@2'],
])('the code is "%s", and the text of box %i becomes "%s"', (before, box, text, after) => {
  expect(formatted(changeCode(boxes(before), box - 1, text))).toBe(after);
});

test.each([
  ['78__', 3, 'Backspace', '78__@2'],
  ['78__', 2, 'Backspace', '7___@2'],
  ['____', 1, 'Backspace', undefined],
  ['7890', 2, '5', '7590@3'],
  ['7890', 4, '5', '7895@4!'],
  ['789_', 4, '5', undefined],
  ['7890', 2, 'Tab', undefined],
])('the code is "%s", and in box %i somebody presses %s', (before, box, key, after) => {
  expect(formatted(pressKey(boxes(before), box - 1, key))).toBe(after);
});
