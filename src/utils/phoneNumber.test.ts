import { expect, test } from 'vitest';
import { digitsOnly, isPhoneNumber, spacedNumber } from './phoneNumber';

test.each([
  ['+86', '13800000000', true],
  ['+86', '23800000000', false],
  ['+86', '1380000000', false],
  ['+852', '123456', true],
  ['+852', '12345', false],
])('%s %s: %s', (areaCode, mobile, expected) => {
  expect(isPhoneNumber(areaCode, mobile)).toBe(expected);
});

test('a pasted number loses everything but its digits', () => {
  expect(digitsOnly('138-0000 0000 ext 12')).toBe('13800000000');
  expect(spacedNumber('+86', '13812345678')).toBe('138 1234 5678');
  expect(spacedNumber('+852', '12345678')).toBe('12345678');
});
