import { beforeEach, expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import { startInTheMorning } from '../../service/testing/tomorrow';
import { journey } from './browser';
import { press, see, write } from './hand';

const j = journey();
beforeEach(() => startInTheMorning(j.service)); // at midnight, who has missed a club's task leaves it
const [man, woman] = ['10006', '10030'];

test('a club is founded, applied for, joined and left', async () => {
  const owner = await j.signIn(woman, 'zh');
  await press(owner.getByRole('tab', { name: /^俱乐部/ }));
  await press(owner, '创建俱乐部, 加入俱乐部');
  await press(owner.getByText('创建俱乐部', { exact: true }));
  await write(owner.getByLabel('请输入俱乐部名称'), '清晨茶会');
  await press(owner, '下一步 1/4');
  await write(owner.getByPlaceholder('欢迎加入我的俱乐部！'), '七点，有茶有糕点。');
  await press(owner, '下一步 2/4');
  await press(owner, '下一步 3/4');
  await press(owner, '完成 4/4');
  await owner.getByText('快邀请第一批成员加入吧').waitFor();
  await press(owner, '返回');
  await press(owner, '消息');
  await owner.getByRole('heading', { name: '消息' }).waitFor();

  const guest = await j.signIn(man);
  await press(guest.getByRole('tab', { name: /^Clubs/ }));
  await press(guest, 'Create Club, Join Club');
  await press(guest.getByText('Join Club', { exact: true }));
  await press(guest, '清晨茶会');
  await press(guest.getByText('Apply', { exact: true }));
  await write(guest.getByLabel('Be interesting please'), 'I bring cake.');
  await press(guest, 'Send');
  await guest.getByText('Waiting for Response').waitFor();

  await owner.getByText('I bring cake.').waitFor();
  await press(owner.getByText('接受', { exact: true }));
  await owner.getByText('已接受').waitFor();

  await press(guest, 'Return');
  await press(guest, 'Return');
  // The first request for the day's task fails: the task must appear after the next connection.
  j.service.control.faults({ path: '/club_task', status: 500 });
  await press(guest, /^清晨茶会, .* joined the club/);
  await guest.getByRole('button', { name: 'Settings' }).waitFor();
  j.service.control.sockets(man, 'cut');
  await press(guest, 'OK');
  await press(guest, 'Settings');
  await press(guest, 'Leave and Delete');
  await press(guest, 'Leave');
  await guest.getByRole('tab', { name: /^Clubs/ }).waitFor();
  await guest.getByText('清晨茶会').waitFor({ state: 'detached' });

  await press(owner, '返回');
  await owner
    .getByText(/退出了俱乐部$/)
    .first()
    .waitFor();
});

/**
 * Returns one of the service's films, slowed down four times: a film that answers the game's card must
 * last at least ten seconds.
 */
async function longFilm(): Promise<Buffer> {
  const film = Buffer.from(await (await fetch(`${j.service.url}/media/film/1.mp4`)).arrayBuffer());
  for (const part of ['mvhd', 'mdhd']) {
    const place = film.indexOf(part) + 16;
    film.writeUInt32BE(film.readUInt32BE(place) / 4, place);
  }
  return film;
}

test('a card of truth or dare is answered with a film, which the host refuses and then likes', async () => {
  const [host, guest] = await Promise.all([j.signIn('10001'), j.signIn('10002', 'zh')]);
  await press(host.getByRole('tab', { name: /^Clubs/ }));
  await press(host, /^Old House Society/);
  await press(host, 'OK');
  await press(host, 'More');
  await press(host, 'Truth/Dare');
  await press(host, 'Pick');
  // Waits until the field contains the number that the app proposes.
  await expect.poll(() => host.getByLabel('How many').inputValue()).not.toBe('');
  await write(host.getByLabel('How many'), '1');
  await press(host, 'Create');

  await press(guest.getByRole('tab', { name: /^俱乐部/ }));
  await press(guest, /^Old House Society/);
  await press(guest, '确定');
  await press(guest, /点击参与$/);
  await press(guest, '领取');
  await guest.getByRole('heading', { name: '蔓云镇红包' }).waitFor();
  await press(guest, '返回');
  // The first button "提交" belongs to the daily task, the second one to the game.
  await press(guest.getByRole('button', { name: '提交', exact: true }).nth(1));
  const choosing = guest.waitForEvent('filechooser');
  await press(guest, '相册');
  await (await choosing).setFiles({
    name: 'song.mp4',
    mimeType: 'video/mp4',
    buffer: await longFilm(),
  });
  await press(guest, '发送');

  await host.getByText('[Dare]').waitFor();
  await press(host, 'Fail');
  await press(host, 'Reject');
  await guest.getByText('重做').waitFor();
  await press(host, 'Like');
  await press(host, 'Like');
  await guest.getByText('赞了你的冒险游戏视频').waitFor();
  await guest.getByRole('button', { name: /^\[已退回\] .* 10$/ }).waitFor();
});

test('a dissolved club closes its dialogs, and gives only one reason for an unsent message', async () => {
  const guest = await j.signIn('10002');
  const owner = await Device.signIn(j.service, '10001');
  const club = j.service.control.clubs().find(({ name }) => name === 'Old House Society')!;
  await press(guest.getByRole('tab', { name: /^Clubs/ }));
  await press(guest, /^Old House Society/);
  await press(guest, 'OK');
  j.service.control.sockets('10002', 'refuse');
  j.service.control.sockets('10002', 'cut');
  await write(guest.getByRole('textbox', { name: 'Message', exact: true }), 'On my way!');
  await press(guest, 'Send');
  await press(guest, 'Submit');
  await guest.getByText('Skip Icebreaker').waitFor();
  await owner.call('DELETE', `/clubs/${club.id}`);
  j.service.control.sockets('10002', 'accept');
  await see(guest.getByRole('button', { name: 'OK', exact: true }).last());
  await press(guest, 'OK');
  await guest.getByText('Skip Icebreaker').waitFor({ state: 'detached' });
  await press(guest.getByRole('tab', { name: /^Clubs/ }));
});
