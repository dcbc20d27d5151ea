import { beforeEach, expect, test } from 'vitest';
import { ApiFailure } from '../../api/ApiFailure';
import { ApiEvent } from '../../core/enums';
import { installUi, pageInFront, type Ui, ui } from '../../core/ui';
import { speak } from '../../i18n/testing';
import { type Refusals, shortBalance, tellRefusal } from './tellRefusal';

let said: unknown[];
beforeEach(() => {
  said = [];
  speak('en');
  installUi({
    toast: (text: string) => void said.push(text),
    hideKeyboard: () => {},
    ask: async ({ type, title, minBalance, userBalance }: Record<string, unknown>) => {
      said.push([type, title ?? minBalance, userBalance].filter(Boolean));
      return { type: 'confirm' };
    },
    show: (view: string) => {
      said.push(view);
      return Object.assign(Promise.resolve(), { close() {} });
    },
  } as unknown as Ui);
});

const refused = (error_message: string, status = 403, more = {}) =>
  new ApiFailure({ status, error: { error_message, ...more } });

const rows: Refusals = {
  'Already Liked': { title: 'insufficientDiamondsShort', content: 'insufficientDiamonds' },
  'Diamond Not Enough': shortBalance('hongbaoAmount'),
  404: 'didNotFindTheUser',
};

const offline: Refusals = { 403: 'outTimeContent' };

const plain = "That didn't work, please try again later";

test.each([
  ["the screen's own text", refused('Already Liked'), rows, [[1, 'Insufficient Balance']]],
  [
    "the screen's own text instead of the common one",
    refused('Diamond Not Enough', 403, { least_diamond: 50, remain_diamond: 7 }),
    rows,
    [[9, 'Insufficient Balance', 7], 'purchase'],
  ],
  [
    'the common text',
    refused('Diamond Not Enough'),
    {},
    ['Insufficient funds, please top up your balance.', 'purchase'],
  ],
  ['the text for its status', refused('Member Not Found', 404), rows, ['No matches']],
  ['a plain sentence for an unknown phrase', refused('Whatever'), rows, [plain]],
  ['a sentence that it no longer exists', refused('X', 404), {}, ['This no longer exists']],
  ['a plain sentence, not one about the connection, after a response', refused('X'), offline, [plain]],
  ['a plain sentence for another status', refused('Already Liked', 500), rows, [plain]],
  [
    'a sentence about the connection, without a response',
    new ApiFailure({ error: 'Timeout has occurred' }),
    rows,
    ['Connection not stable. Please check your network and try again.'],
  ],
  [
    'nothing when the app has told it already',
    new ApiFailure({
      status: 403,
      error: { error_message: 'Already Liked' },
      apiError: ApiEvent.TouristAuth,
    }),
    rows,
    [],
  ],
])('a refusal shows %s', async (_, failure, table, expected) => {
  tellRefusal(failure, table);
  await Promise.resolve();
  expect(said).toEqual(expected);
});

test('an error in the app is thrown, not told as a refusal', () => {
  expect(() => tellRefusal(new TypeError('x is undefined'))).toThrow(TypeError);
});

test('a refusal that arrives after its page was left is only a toast', async () => {
  let place = 'room';
  ui.place = () => place;
  const isHere = pageInFront();
  place = 'chat';
  const late = new ApiFailure({
    status: 403,
    error: { error_message: 'Diamond Not Enough', least_diamond: 50 },
    isHere,
  });
  tellRefusal(late, rows);
  tellRefusal(late);
  await Promise.resolve();
  expect(said).toEqual(['Insufficient Balance', 'Insufficient funds, please top up your balance.']);
});
