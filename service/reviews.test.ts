import { expect, test, vi } from 'vitest';
import { PartyStatus } from '../src/models/party';
import type { Payload } from '../src/models/payload';
import { freshWorlds, service } from '../tests/world';
import { Device } from './testing/device';

const [leo, yueran, grace, siyuan, stranger] = ['10001', '10002', '10003', '10004', '10030'];

freshWorlds();

const signIn = (...ids: string[]) => Promise.all(ids.map((id) => Device.signIn(service, id)));
const own = async (device: Device): Promise<Payload> => (await device.call('GET', '/users/info')).body;
const refusal = async (answer: ReturnType<Device['call']>) => (await answer).body.error_message;

test('a profile changes once the staff has approved it; until then no other change is accepted', async () => {
  const [me, friend] = await signIn(leo, yueran);
  const heard: Payload[] = [];
  await me.connect({ modify_approved: (result: Payload) => void heard.push(result) });
  const before = await own(me);
  const save = (changes: Payload) => me.call('PUT', '/users/info', { ...before, sports: null, ...changes });
  const seen = async () => (await friend.call('GET', `/users/info?user_id=${leo}`)).body.signature;

  expect((await save({ signature: 'New words' })).body.signature).toBe(before.signature);
  expect(await refusal(save({ signature: 'Other words' }))).toBe('Under Check');
  expect((await save({ birthday: 1990 })).status).toBe(400);
  // Settings that other members never see need no review.
  expect((await save({ information_flag: 1 })).status).toBe(200);
  expect(await seen()).toBe(before.signature);

  service.control.review({ kind: 'profile', approved: false, reason: 'Too loud' });
  expect(await seen()).toBe(before.signature);
  const [notice] = (await me.call('GET', '/users/message_center')).body.list as Payload[];
  expect(notice.content).toContain('Too loud');

  await save({ signature: 'Quiet words' });
  service.control.clock({ by: 30_000 }); // after this time, changes are approved automatically
  expect(await seen()).toBe('Quiet words');
  await vi.waitFor(() => expect(heard.map(({ is_approved }) => is_approved)).toEqual([false, true]));
});

const party = { type: 1, name: 'Tea', city: '上海市', num: 5, packet_money: 300 };

test('a party is listed once it is approved, and a refused change is undone and refunded', async () => {
  const [host, guest] = await signIn(leo, yueran);
  service.control.change(leo, { diamond: 1000 });
  const start = Math.floor(service.control.clock({}).now / 1000) + 86_400;
  const open = async () => ((await guest.call('GET', '/party?type=1')).body.list as Payload[])[0];

  await host.call('POST', '/party', { ...party, appoint_time: start });
  const [{ id, status }] = (await host.call('GET', '/party?type=2')).body.list as Payload[];
  expect(status).toBe(PartyStatus.UnderCheck);
  expect((await open()).id).not.toBe(id);
  expect((await guest.call('GET', `/party/${id}`)).status).toBe(404);
  service.control.review({ approved: true });
  expect(await open()).toMatchObject({ id, name: 'Tea', status: PartyStatus.Approved });

  await host.call('PUT', `/party/${id}`, { location: 'Elsewhere', packet_money: 500 });
  expect((await own(host)).diamond).toBe(500);
  expect(await open()).toMatchObject({ id, location: '' });
  const applied = await guest.call('POST', '/party/apply', { party_id: id, be_present_flag: 2 });
  expect(applied.status).toBe(200);
  const known = async (device: Device) => (await device.call('GET', `/party/${id}`)).body;
  expect([await known(host), await known(guest)]).toMatchObject([
    { location: 'Elsewhere' },
    { location: '' },
  ]);
  service.control.review({ approved: false });
  const [notice] = (await host.call('GET', '/users/message_center')).body.list as Payload[];
  expect(notice.content).toBe('The change to your event was not approved');
  expect(await known(host)).toMatchObject({ location: '', packet_money: 300, status: PartyStatus.Approved });
  expect((await own(host)).diamond).toBe(700);

  await host.call('POST', '/party', { ...party, appoint_time: 0 });
  service.control.review({ approved: false });
  expect((await own(host)).diamond).toBe(700);
});

test('a party without guests ends by itself, and its reward is refunded', async () => {
  const [host] = await signIn(leo);
  service.control.change(leo, { diamond: 1000 });
  const notices: Payload[] = [];
  await host.connect({ party_system_message: (notice: Payload) => void notices.push(notice) });
  await host.call('POST', '/party', { ...party, appoint_time: 0 });
  service.control.review({ approved: true });
  const [{ id }] = (await host.call('GET', '/party?type=2')).body.list as Payload[];
  expect(await refusal(host.call('DELETE', `/party/close_party/${id}`))).toBe('Packet Unissued');

  service.control.clock({ by: 13 * 3_600_000 });
  expect((await host.call('GET', `/party/${id}`)).body.status).toBe(PartyStatus.Ended);
  await vi.waitFor(() =>
    expect(notices.filter(({ party_id }) => party_id === id)).toMatchObject([
      { type: 1 },
      { type: 11 },
      { type: 16, content: { return_diamond: 300 } },
    ]),
  );
  expect((await own(host)).diamond).toBe(1000);
});

type Happens = (party: string, club: string, host: Device, owner: Device) => Promise<unknown>;

test.each<[string, Happens]>([
  ['is never sent out', async () => {}],
  ['outlives the club', (_, club, __, owner) => owner.call('DELETE', `/clubs/${club}`)],
  [
    'is sent out, but nobody opens it',
    async (party_id, _, host) => {
      const [guest] = await signIn(siyuan);
      await guest.call('POST', '/party/apply', { party_id });
      const [{ id }] = (await host.call('GET', `/party/${party_id}/applications_new`)).body.list as Payload[];
      await host.call('PUT', `/party/applications/${id}`, { result: 1 });
      await guest.call('POST', '/party/signup', { party_id });
      expect((await host.call('POST', '/party/packet', { party_id })).status).toBe(200);
    },
  ],
])(
  "the reward of a club's party that %s is refunded to the club's owner, not to the party's",
  async (_, happens) => {
    const [host, owner] = await signIn(grace, leo);
    service.control.change(leo, { diamond: 1000 });
    const { diamond } = await own(host);
    const notices: Payload[] = [];
    await host.connect({ party_system_message: (notice: Payload) => void notices.push(notice) });
    const [club] = service.control.clubs().filter((one) => one.owner === leo);
    await host.call('POST', '/party', { ...party, type: 2, club_id: club.id, appoint_time: 0 });
    service.control.review({ approved: true });
    expect((await own(owner)).diamond).toBe(700);
    const [{ id }] = (await host.call('GET', '/party?type=2')).body.list as Payload[];
    await happens(id, club.id, host, owner);

    service.control.clock({ by: 25 * 3_600_000 });
    const types = () => notices.filter(({ party_id }) => party_id === id).map(({ type }) => type);
    await vi.waitFor(() => expect(types()).toContain(11));
    expect([(await own(owner)).diamond, (await own(host)).diamond]).toEqual([1000, diamond]);
    expect(types()).not.toContain(16);
  },
);

test('a party that is still being reviewed is refused and refunded when its club ends', async () => {
  const [owner] = await signIn(leo);
  service.control.change(leo, { diamond: 1000 });
  const [club] = service.control.clubs().filter((one) => one.owner === leo);
  await owner.call('POST', '/party', { ...party, type: 2, club_id: club.id });
  await owner.call('DELETE', `/clubs/${club.id}`);
  service.control.review({ approved: true });
  const [{ status }] = (await owner.call('GET', '/party?type=2')).body.list as Payload[];
  expect([status, (await own(owner)).diamond]).toEqual([PartyStatus.Rejected, 1000]);
});

test("a club's members see its new name once it is approved; a refusal gives back what it has cost", async () => {
  const [owner, member] = await signIn(leo, yueran);
  service.control.change(leo, { diamond: 1000 });
  const { id } = service.control.clubs().find((one) => one.owner === leo)!;
  const seen = async () =>
    Promise.all(
      [owner, member].map(async (one) => (await one.call('GET', `/clubs/info?club_id=${id}`)).body.name),
    );
  const rename = (name: string) => owner.call('PUT', `/clubs/${id}`, { id, name });
  const [, old] = await seen();
  await rename('Night Owls');
  expect(await seen()).toEqual(['Night Owls', old]);
  service.control.review({ kind: 'club name', approved: true });
  expect(await seen()).toEqual(['Night Owls', 'Night Owls']);

  await rename('Early Birds'); // only the first change is free
  expect((await own(owner)).diamond).toBeLessThan(1000);
  service.control.review({ kind: 'club name', approved: false });
  expect([await seen(), (await own(owner)).diamond]).toEqual([['Night Owls', 'Night Owls'], 1000]);
});

test("a secretary raises the reward of a club's party only as long as he manages the club", async () => {
  const [host, owner] = await signIn(grace, leo);
  service.control.change(leo, { diamond: 1000 });
  const [club] = service.control.clubs().filter((one) => one.owner === leo);
  const start = Math.floor(service.control.clock({}).now / 1000) + 86_400;
  await host.call('POST', '/party', { ...party, type: 2, club_id: club.id, appoint_time: start });
  const [{ id }] = (await host.call('GET', '/party?type=2')).body.list as Payload[];
  const change = (changes: object) => refusal(host.call('PUT', `/party/${id}`, changes));
  expect(await change({ packet_money: 400 })).toBeUndefined();
  await owner.call('PUT', `/clubs/set_assi?club_id=${club.id}`, { type: 0, user_id: grace });
  expect(await change({ packet_money: 500 })).toBe('U R Not Club Owner');
  expect((await own(owner)).diamond).toBe(600);
  expect(await change({ name: ' ' })).toBe('invalid param name');
  expect(await change({ num: 6 })).toBeUndefined();
});

test('only the guests of a party learn who its anonymous host is', async () => {
  const [host, guest, outsider] = await signIn(grace, siyuan, stranger);
  service.control.change(grace, { vip: 30, diamond: 1000 });
  const heard: unknown[] = [];
  const keep = (data: unknown) => void heard.push(data);
  await outsider.connect({ 'worldchat:msg': keep, online_broadcast: keep, club_system_message: keep });
  await host.call('POST', '/party', { ...party, name: 'Masked ball', flag_anonymous: 1 });
  service.control.review({ approved: true });
  const [{ id }] = (await host.call('GET', '/party?type=2')).body.list as Payload[];
  await guest.call('POST', '/party/apply', { party_id: id, be_present_flag: 2 });
  const [application] = (await host.call('GET', `/party/${id}/applications_new`)).body.list as Payload[];
  await host.call('PUT', `/party/applications/${application.id}`, { result: 1 });

  for (const path of [`/party/${id}`, `/party/${id}/users?type=1`, '/party?type=1&limit=1'])
    heard.push((await outsider.call('GET', path)).body);
  const badge = (await outsider.call('GET', '/other/get_red_dot?type=7')).body.new_party as Payload;
  heard.push(badge.list.find((one: Payload) => one.id === id));
  await vi.waitFor(() => expect(JSON.stringify(heard.slice(0, -4))).toContain('Masked ball'));
  expect(JSON.stringify(heard)).not.toMatch(new RegExp(`Grace Whitfield|"${grace}"`));
  expect((await guest.call('GET', `/party/${id}`)).body.user).toMatchObject({ id: grace });
});

test('answers to a personal task and changes of its text are shown once they are approved', async () => {
  const [host, woman] = await signIn(leo, yueran);
  const proofs: Payload[] = [];
  await host.connect({ 'private msg': ({ data }: Payload) => void proofs.push(data) });
  const tasks = async () => (await woman.call('GET', `/users/${leo}/personal_task`)).body.list as Payload[];
  const [task] = await tasks();
  const { file_id } = (await woman.call('POST', '/file', { type: task.content_type })).body;
  const submit = () => woman.call('POST', '/personal_task/submit', { task_id: task.id, file_id });
  await submit();
  expect(await refusal(submit())).toBe('Submit Already Exists');
  const history = async () => (await host.call('GET', '/personal_task/submit_history')).body.total;
  const before = await history();
  service.control.review({ approved: false }); // after this refusal, the woman can send another file
  await submit();
  expect(await history()).toBe(before);
  service.control.review({ approved: true });
  expect(await history()).toBe(Number(before) + 1);
  await vi.waitFor(() => expect(proofs.filter(({ cmd }) => cmd === 'personal_task_submit')).toHaveLength(1));

  const edit = async (changes: Payload) =>
    (await host.call('PUT', `/personal_task/${task.id}`, { ...task, ...changes })).body.check_flag;
  expect(await edit({ reward: 120 })).toBe(0);
  expect(await edit({ context: 'Show me a door.' })).toBe(1);
  expect((await tasks())[0]).toMatchObject({ context: task.context, reward: 120 });
  service.control.review({ approved: true });
  expect((await tasks())[0].context).toBe('Show me a door.');

  expect(await edit({ context: 'Show me a key.', reward: 900 })).toBe(1);
  expect(await edit({ context: 'Show me a door.', reward: 150 })).toBe(0);
  service.control.review({ approved: true });
  expect((await tasks())[0]).toMatchObject({ context: 'Show me a door.', reward: 150 });

  // A submission from before the change keeps the old text of the task and the old kind of file.
  await edit({ context: 'Film a door.', content_type: 2 });
  service.control.review({ approved: true });
  const [sent] = (await host.call('GET', '/personal_task/submit_history')).body.list as Payload[];
  expect(sent).toMatchObject({ task: { context: task.context }, file: { content_type: task.content_type } });
});

test('a new avatar is shown once it is approved; after a refusal, the next one is free', async () => {
  const [me, friend] = await signIn(leo, yueran);
  const seen = async () => (await friend.call('GET', `/users/info?user_id=${leo}`)).body.avatar;
  const send = async () => {
    const form = new FormData();
    form.append('media', new Blob(['a face']), 'face.png');
    const headers = { Authorization: `Bearer ${me.token}` };
    await fetch(`${service.url}/api/users/file?type=avatar`, { method: 'POST', body: form, headers });
  };
  const before = await seen();
  const { diamond } = await own(me);
  for (const approved of [false, true]) {
    await me.call('POST', '/change_avatar/opportunity');
    await send();
    expect(await seen()).toBe(before);
    service.control.review({ kind: 'avatar', approved });
  }
  expect(await seen()).toContain('/files/');
  expect((await own(me)).diamond).toBe(diamond);
});

test('a competition video can be liked once it is approved, and replaced if it was refused', async () => {
  const [author, fan] = await signIn(yueran, leo);
  const enter = async () => {
    const { file_id } = (await author.call('POST', '/file', { type: 2 })).body;
    return (await author.call('POST', '/competition/submit', { file_id })).body.submit_id;
  };
  const submit_id = await enter();
  const like = () => refusal(fan.call('POST', '/competition/like', { submit_id, like_num: 1 }));
  expect(await like()).toBe('Submit Unchecked');
  service.control.review({ kind: 'entry', approved: false });
  expect(await like()).toBe('Submit Rejected');

  expect(await enter()).toBe(submit_id);
  service.control.review({ kind: 'entry', approved: true });
  expect(await like()).toBeUndefined();
  // The approved film stays in the competition while the next one is reviewed, and if that is refused.
  await enter();
  service.control.review({ kind: 'entry', approved: false });
  expect(await like()).toBeUndefined();
});

test('a task that a club has written itself is given on the day after its approval', async () => {
  const [owner, member] = await signIn(leo, yueran);
  const club = ((await owner.call('GET', '/users/clubs')).body.found_list as Payload[])[0].id;
  const ask = (content: string) =>
    refusal(owner.call('POST', `/club_task/pre?club_id=${club}`, { content_type: 1, content }));
  const tomorrow = async () => (await member.call('GET', `/club_task/tomorrow?club_id=${club}`)).body.content;
  const before = await tomorrow();
  await owner.call('PUT', `/clubs/${club}`, { name: 'A new name' });
  expect(await tomorrow()).toBe(before);
  await ask('Your loudest tie');
  expect([await ask('Your oldest hat'), await tomorrow()]).toEqual(['Under Check', before]);
  service.control.review({ kind: 'club task', approved: true });
  expect(await tomorrow()).toBe('Your loudest tie');
  service.control.clock({ by: 86_400_000 });
  const { task }: Payload = (await member.call('GET', `/club_task?club_id=${club}`)).body;
  expect(task.content).toBe('Your loudest tie');
});
