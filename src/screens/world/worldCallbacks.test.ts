import { expect, test, vi } from 'vitest';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { en } from '../../i18n/en';
import { oneAtATime } from '../../utils/oneAtATime';

const leo = '10001';
freshWorlds();

test('the member is told when the service refuses a report', async () => {
  const client = await openClient({ answers: ['confirm'] });
  const { worldCallbacks } = await import('./worldCallbacks');
  await client.signIn(leo);
  const { worldChatStore, renderStore } = client.stores;
  await client.chats.startChat(worldChatStore, 'world');
  const chat = await vi.waitFor(
    () =>
      worldChatStore.message!.list.find(({ sender, socketPos }) => sender !== leo && socketPos) ??
      expect.fail(),
  );
  service.control.faults({ path: '/worldchat/report', status: 403 });

  const node = { measureInWindow: (tell: (...place: number[]) => void) => tell(0, 300, 100, 40) };
  worldCallbacks(oneAtATime()).longPressChatMgs!(chat, node as never);
  const actions = renderStore.chatActionWrapShow!.actionList!;
  actions.find(({ operationName }) => operationName === en.report)!.operate();
  await vi.waitFor(() => expect(client.seen.at(-1)).toContain(en.refusedForNow));
});
