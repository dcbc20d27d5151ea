import { beforeEach, expect, test, vi } from 'vitest';
import { Device } from '../../../service/testing/device';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient, service } from '../../../tests/world';
import { RefreshState } from '../../stores/paging/PagedList';

const leo = '10001';
const grace = '10003';

freshWorlds();
let client: Client;
let posts: typeof import('./wallPosts');
beforeEach(async () => {
  client = await openClient({ answers: ['confirm', 'confirm'] });
  posts = await import('./wallPosts');
  await client.signIn(leo);
});

/** The newest post of a member, on the member's page and on the wall. */
async function postOf(userId: string) {
  const { homePageStore, worldWallStore } = client.stores;
  await homePageStore.getWorldWallListWithUserId(RefreshState.FirstLoad, userId);
  const [post] = homePageStore.entry(userId).list;
  worldWallStore.unshiftWorldWallItem(post);
  const find = (list: (typeof post)[]) => list.find(({ id }) => id === post.id);
  return {
    post,
    shown: () => [find(homePageStore.entry(userId).list), find(worldWallStore.result.list)],
  };
}

test('a comment and a reply appear below the post wherever it is shown, and can be deleted', async () => {
  const { post, shown } = await postOf(leo);
  await posts.sendComment(post, '   ');
  service.control.faults({ path: '/world_moment/*', method: 'POST', lose: 'answer' });
  expect(await posts.sendComment(post, ' Bravo ')).toBe(true);
  expect(client.seen.filter(([what]) => what === 'toast')).toEqual([]);
  await posts.sendComment(post, 'I agree', client.stores.selfStore.getUserBase());
  for (const one of shown()) {
    const words = one?.comments.map(({ context, informed_user }) => [context, informed_user?.id]);
    expect(words?.slice(post.comments.length)).toEqual([
      ['Bravo', undefined],
      ['I agree', leo],
    ]);
    expect(one?.comments_num).toBe(post.comments_num + 2);
  }

  const own = shown()[0]!.comments.at(-1)!;
  await posts.deleteComment(post, own);
  await posts.deleteComment(post, own); // the comment is gone already: nothing more changes
  for (const one of shown()) expect(one?.comments_num).toBe(post.comments_num + 1);
});

test('comments and likes of others appear at once, and a burst of them needs few requests', async () => {
  const { post, shown } = await postOf(leo);
  const { worldWallApi } = await import('../../api/worldWallApi');
  const asked = vi.spyOn(worldWallApi, 'getWorldWallMsgDetail');
  const friend = await Device.signIn(service, grace);
  const path = `/world_moment/${post.id}`;
  await friend.call('POST', `${path}/like`, { id: post.id, num: 2 });
  const said = Array.from({ length: 9 }, (_, at) => `Comment ${at}`);
  for (const context of said) await friend.call('POST', `${path}/comment`, { context });
  await vi.waitFor(() => {
    for (const one of shown()) {
      const words = one?.comments.map(({ context }) => context);
      expect(words).toEqual([...post.comments.map(({ context }) => context), ...said]);
      expect(one?.comments_num).toBe(post.comments_num + 9);
      expect(one?.like_num).toBe(post.like_num! + 2);
    }
  });
  expect(asked.mock.calls.length).toBeLessThan(9);
});

test('a comment appears once, even if the post is reloaded before the response', async () => {
  const { post, shown } = await postOf(leo);
  const readAnew = () =>
    client.stores.homePageStore.getWorldWallListWithUserId(RefreshState.HeaderRefreshing, leo);
  service.control.faults({ path: '/world_moment/*', method: 'POST', hold: readAnew });
  await posts.sendComment(post, 'Bravo');
  const [own] = shown();
  expect(own?.comments.filter(({ context }) => context === 'Bravo')).toHaveLength(1);
  expect(own?.comments_num).toBe(post.comments_num + 1);
});

test('a comment is shown while it is sent, and disappears when the service refuses it', async () => {
  const { post, shown } = await postOf(leo);
  let answer = () => {};
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  service.control.faults({ path: '/world_moment/*', method: 'POST', status: 403, hold: () => late });
  const sent = posts.sendComment(post, 'Bravo');
  for (const one of shown()) expect(one?.comments.at(-1)?.context).toBe('Bravo');
  answer();
  expect(await sent).toBe(false);
  for (const one of shown()) expect(one).toEqual(post);
});

test('a post that is written while others are read leaves no gap between the pages', async () => {
  const { worldWallApi } = await import('../../api/worldWallApi');
  const { worldWallStore } = client.stores;
  const ids = (list: { id: string }[]) => list.map(({ id }) => id);
  const all = ids((await worldWallApi.getWorldWallList(0, 10)).list);

  await worldWallStore.getWorldWallList(RefreshState.FirstLoad);
  service.control.clock({ by: 60_000 });
  const { id } = await worldWallApi.createWorldWall({ user_id: leo, context: 'News', file_num: 0 });
  worldWallStore.unshiftWorldWallItem(await worldWallApi.getWorldWallMsgDetail(id));
  await worldWallStore.getWorldWallList(RefreshState.FooterRefreshing);
  expect(ids(worldWallStore.result.list)).toEqual([id, ...all]);
});

test('the wall announces posts that came during an absence until it has loaded them', async () => {
  const { worldWallStore } = client.stores;
  const { reddotCacheManager } = await import('../reddot/reddotCacheManager');
  await reddotCacheManager.init();
  await worldWallStore.getWorldWallList(RefreshState.FirstLoad);
  const author = await Device.signIn(service, grace);
  service.control.clock({ by: 60_000 });
  await author.call('POST', '/world_moment', { user_id: grace, context: 'News', file_num: 0 });
  await reddotCacheManager.apiSync();
  expect(worldWallStore.newLabel).toBe(true);
  await worldWallStore.getWorldWallList(RefreshState.FirstLoad);
  expect(worldWallStore.newLabel).toBe(false);
});

test('a post that the service no longer has disappears from every page', async () => {
  const { post, shown } = await postOf(leo);
  await (await import('../../api/worldWallApi')).worldWallApi.deleteMessage(post.id);
  expect(await posts.sendComment(post, 'Too late')).toBe(true); // the text isn't put back into its field
  expect(client.seen).toContainEqual(['ask', 'Posting Comment Failed', 'Post deleted']);
  expect(shown()).toEqual([undefined, undefined]);

  client.seen.length = 0;
  await posts.deletePost(post);
  expect(client.seen.map(([what]) => what)).toEqual(['ask']); // no toast
});

test('a reply to a deleted comment stays in its field, and the member is told why', async () => {
  const { post } = await postOf(grace);
  const gone = { id: '10030', nickname: 'Anna', avatar: '', vip: 0 };
  expect(await posts.sendComment(post, 'So do I', gone)).toBe(false);
  expect(client.seen).toContainEqual(['toast', 'Comment deleted', undefined]);
});

test('likes are paid once, and none are sent when the price has risen', async () => {
  const { WorldWallLikeService } = await import('../../screens/wall/likes/WorldWallLikeService');
  const { post, shown } = await postOf(grace);
  const { selfStore, appStore } = client.stores;
  await appStore.updateBackendConifgWithApi();
  const price = Number(appStore.backendConfig?.world_moment_like_prices);
  const before = selfStore.userDiamond!;

  await WorldWallLikeService.like(post, 3);
  expect(selfStore.userDiamond).toBe(before - 3 * price);
  for (const one of shown())
    expect(one).toMatchObject({
      user_like_num: post.user_like_num + 3,
      like_num: post.like_num! + 3,
      diamond_reward: post.diamond_reward + 3 * price,
      like_people_num: post.like_people_num + 1,
    });

  appStore.updateBackendConfig({ world_moment_like_prices: 0 });
  service.control.change(leo, { diamond: 1 });
  expect(await WorldWallLikeService.like(post, 2)).toBe(false);
  expect(Number(appStore.backendConfig?.world_moment_like_prices)).toBe(price);
  expect(shown()[0]?.user_like_num).toBe(post.user_like_num + 3);
});
