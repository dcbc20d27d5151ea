import { expect, test } from 'vitest';
import type { Chat } from '../Chat';
import { chatBuilder } from '../chatBuilder';
import { ChatContentType, ChatType } from '../enums';
import { writtenKinds } from '../kinds';
import { socketClubMsgPolyfill, socketPrivateMsgPolyfill, socketWorldMsgPolyfill } from '.';
import { sent } from './testing';

const kinds = Object.values(ChatContentType).filter((kind) => typeof kind === 'number');

test.each([
  ['private', ChatType.Private, socketPrivateMsgPolyfill],
  ['club', ChatType.Club, socketClubMsgPolyfill],
  ['world', ChatType.World, socketWorldMsgPolyfill],
])('each kind that a %s chat sends arrives as that kind', (_, type, wire) => {
  const message = chatBuilder.buildText(30, type, 7, {}, 1, undefined, 'm');
  const onItsWay = kinds.flatMap((contentType) => {
    try {
      return [[contentType, wire.toSocket({ ...message, contentType } as Chat)] as const];
    } catch (failure) {
      expect(failure).toMatchObject({ message: 'not support contentType' });
      return [];
    }
  });
  const arrived = onItsWay.map(([, payload]) => wire.toChat(sent(payload), 1));
  expect(onItsWay.length).toBeGreaterThan(2);
  expect(arrived).toMatchObject(onItsWay.map(([contentType]) => ({ contentType })));
  const own = onItsWay.flatMap(([kind]) => (kind === ChatContentType.Recall ? [] : kind));
  expect(writtenKinds).toEqual(expect.arrayContaining(own));
});
