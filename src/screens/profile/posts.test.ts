import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Service, startService } from '../../../service/service';
import { type Client, newClient } from '../../../tests/client';
import { RefreshState } from '../../stores/paging/PagedList';

const leo = '10001';
const grace = '10003';

let service: Service;
let client: Client;
let posts: typeof import('./posts');
beforeEach(async () => {
  service = await startService({ port: 0, quiet: true });
  client = await newClient(service);
  posts = await import('./posts');
  await client.signIn(leo);
});
afterEach(() => service.stop());

async function pageOf(userId: string) {
  const { homePageStore } = client.stores;
  await homePageStore.getWorldWallListWithUserId(RefreshState.FirstLoad, userId);
  return () => homePageStore.entry(userId).list;
}

test('a comment and an answer stand below the post, and go again', async () => {
  const list = await pageOf(grace);
  const [{ id, comments_num, comments }] = list();
  const words = () => list()[0].comments.map(({ context, informed_user }) => [context, informed_user?.id]);
  const before = words();
  const { user } = comments[0];

  await posts.sendComment({ owner: grace, postId: id }, '   ');
  await posts.sendComment({ owner: grace, postId: id }, ' Bravo ');
  await posts.sendComment({ owner: grace, postId: id, user }, 'I agree');
  expect(words()).toEqual([...before, ['Bravo', undefined], ['I agree', user.id]]);
  expect(list()[0].comments_num).toBe(comments_num + 2);

  const own = list()[0].comments.at(-1)!;
  await posts.deleteComment(grace, id, own);
  await posts.deleteComment(grace, id, own); // gone already: nothing more changes
  expect(list()[0].comments_num).toBe(comments_num + 1);
});

test('a post that the service no longer has leaves the page', async () => {
  const list = await pageOf(leo);
  const [{ id }] = list();
  await (await import('../../api/worldWallApi')).worldWallApi.deleteMessage(id);

  await posts.sendComment({ owner: leo, postId: id }, 'Too late');
  expect(client.seen).toContainEqual(['ask', 'Posting Comment Failed', 'Post deleted']);
  expect(list().map((post) => post.id)).not.toContain(id);

  const again = await pageOf(leo);
  expect(again().map((post) => post.id)).not.toContain(id);
  client.seen.length = 0;
  await posts.deletePost(leo, id);
  expect(client.seen).toEqual([]);
});

test('the pager finds a file among those of all posts', () => {
  const of = (id: string, count: number) => ({ id, files: Array(count).fill({}) }) as never;
  expect(posts.placeOfFile([of('a', 3), of('b', 2), of('c', 4)], 'b', 1)).toBe(4);
});
