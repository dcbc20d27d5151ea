import { expect, test } from 'vitest';
import { isPhoneNumber, readNumber, spacedNumber } from './phoneNumber';

test.each([
  ['+86', '13800000000', true],
  ['+86', '23800000000', false],
  ['+86', '1380000000', false],
  ['+852', '123456', true],
  ['+852', '12345', false],
])('%s %s: %s', (areaCode, mobile, expected) => {
  expect(isPhoneNumber(areaCode, mobile)).toBe(expected);
});

test.each([
  ['138-0000 0000 ext 12', { mobile: '13800000000' }],
  ['+86 138 0000 0000', { areaCode: '+86', mobile: '13800000000' }],
  [' +1 (415) 555-0100', { areaCode: '+1', mobile: '4155550100' }],
  ['＋８６ １３８００００００００', { areaCode: '+86', mobile: '13800000000' }],
  ['\u202d+86 138 0000 0000\u202c', { areaCode: '+86', mobile: '13800000000' }],
  ['(+86) 138 0000 0000', { areaCode: '+86', mobile: '13800000000' }],
  ['0086 138 0000 0000', { areaCode: '+86', mobile: '13800000000' }],
  ['8613800000000', { areaCode: '+86', mobile: '13800000000' }],
  ['8613800', { mobile: '8613800' }],
  ['00', { mobile: '00' }],
  ['+44 7700 900123', { mobile: '44770090012' }],
])('%s is read as a number', (text, expected) => {
  expect(readNumber(text, ['+86', '+886', '+1'])).toEqual(expected);
});

test('phone numbers are shown in groups of digits', () => {
  expect(spacedNumber('+86', '13812345678')).toBe('138 1234 5678');
  expect(spacedNumber('+852', '12345678')).toBe('12345678');
});
