import { beforeEach, expect, test } from 'vitest';
import { ReadStatus } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import type { ChatOf } from '../../../models/chat/Chat';
import { ChatContentType, ChatType } from '../../../models/chat/enums';
import { VoiceChain } from './VoiceChain';

type Voice = ChatOf<ChatContentType.Audio>;

const voice = (id: string, readStatus = ReadStatus.UnRead): Voice => ({
  id,
  owner: '7',
  target: '8',
  sender: '8',
  type: ChatType.Private,
  createTime: 1,
  contentType: ChatContentType.Audio,
  content: { readStatus },
});

let list: Voice[];
let chain: VoiceChain;
const find = (id: string) => list.find((one) => one.id === id)!;
const replace = (changed: Voice) => {
  list = list.map((one) => (one.id === changed.id ? changed : one));
};
const unheard = () =>
  list.filter(({ content }) => content.readStatus === ReadStatus.UnRead).map(({ id }) => id);
const playing = () => list.find(({ id }) => chain.isPlaying(id))?.id;

beforeEach(() => {
  list = [voice('a'), voice('heard', ReadStatus.Readed), voice('b'), voice('c')];
  chain = new VoiceChain(
    () => list,
    (chat) => replace(chat as Voice),
  );
});

test('after an unheard message the later unheard ones play, each marked as heard when it starts', () => {
  chain.play('self', find('a'));
  expect([playing(), unheard()]).toEqual(['a', ['b', 'c']]);
  chain.play('next');
  expect([playing(), unheard()]).toEqual(['b', ['c']]);
  chain.play('next');
  chain.play('next');
  expect([playing(), unheard()]).toEqual([undefined, []]);
});

test('a message that was heard already plays alone, also in the middle of a chain', () => {
  chain.play('self', find('a'));
  chain.play('self', find('heard'));
  expect(playing()).toBe('heard');
  chain.play('next');
  expect([playing(), unheard()]).toEqual([undefined, ['b', 'c']]);
});

test('a message that was heard meanwhile still plays and ends the chain; a deleted one is skipped', () => {
  chain.play('self', find('a'));
  list = list.filter(({ id }) => id !== 'b');
  replace(voice('c', ReadStatus.Readed));
  chain.play('next');
  expect(playing()).toBe('c');
  chain.play('next');
  expect(playing()).toBeUndefined();
});

test('a dialog silences the chat', () => {
  const stop = chain.listen();
  chain.play('self', find('a'));
  eventConfig.emitStopAudioByForeceEvent();
  expect(playing()).toBeUndefined();
  stop();
});
