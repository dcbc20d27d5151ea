import { expect, test, vi } from 'vitest';
import type { Payload } from '../src/models/payload';
import { freshWorlds, service } from '../tests/world';
import { Device, request } from './testing/device';
import { goToTomorrow } from './testing/tomorrow';

const [leo, yueran, grace, siyuan, amelia] = ['10001', '10002', '10003', '10004', '10005'];
const stranger = '10030';

freshWorlds();

const signIn = (...ids: string[]) => Promise.all(ids.map((id) => Device.signIn(service, id)));
const diamonds = async (device: Device) => Number((await device.call('GET', '/users/info')).body.diamond);
const day = 86_400_000;

test('a red packet is paid once, gives each member one share, and refunds what is left', async () => {
  const [sender, ...others] = await signIn(leo, yueran, grace, siyuan);
  const found = (await sender.call('GET', '/users/clubs')).body.found_list as Payload[];
  const club_id = found[0].id;
  const arrived: Payload[] = [];
  await others[0].connect({ group_packet: (packet: Payload) => void arrived.push(packet) });
  service.control.change(leo, { diamond: 1000 });

  const packet = { type: 2, club_id, total_money: 50, user_num: 3, memo: 'hi', message_no: 'mine' };
  const { id, remain_diamond } = (await sender.call('POST', '/clubs/packet', packet)).body;
  expect(remain_diamond).toBe(500);
  await vi.waitFor(() =>
    expect(arrived).toMatchObject([{ message_no: 'mine', packet: { id, total_money: 50 } }]),
  );

  const path = `/clubs/packet/${id}`;
  const refusal = async (device: Device) => (await device.call('PUT', path)).body.error_message;
  expect(await refusal(sender)).toBe('Can Not Receive Own Packet');
  // Two taps at once take only one share of the packet.
  const taps = await Promise.all([others[0].call('PUT', path), others[0].call('PUT', path)]);
  expect(taps.map(({ status }) => status).sort()).toEqual([200, 403]);
  expect((await others[1].call('PUT', path)).body.flag_last).toBe(0);

  const detail = (await sender.call('GET', path)).body;
  const taken = (detail.list as Payload[]).reduce((sum, { receive_money }) => sum + receive_money, 0);
  service.control.clock({ by: 2 * 3_600_000 });
  expect(await refusal(others[2])).toBe('Packet Expired Limit');
  expect(await diamonds(sender)).toBe(500 + Math.floor((50 - taken) * 10 + 1e-6));
  expect((await sender.call('POST', '/clubs/packet', { ...packet, total_money: 5000 })).body).toMatchObject({
    error_message: 'Diamond Not Enough',
    least_diamond: 50_000,
  });
});

test('a friend request with a gift makes two friends, or refunds the gift if it is refused', async () => {
  const [from, to] = await signIn(stranger, yueran);
  service.control.change(stranger, { diamond: 100 });
  const ask = { gift_id: 4, receiver_id: yueran, num: 2, private_flag: 1 };
  expect((await from.call('POST', '/gifts/send2', ask)).body.error_message).toBe('Not Friend');
  const send = () => from.call('POST', '/gifts/send2', { ...ask, flag_apply: 1, apply_content: 'hello' });
  const waiting = async () => ((await to.call('GET', '/friends/apply')).body.list as Payload[])[0];

  expect((await send()).body.account).toBe(60);
  await to.call('PUT', '/friends/apply', { id: (await waiting()).id, result: -1 });
  expect(await diamonds(from)).toBe(100);

  await send();
  const commands: Payload[] = [];
  await from.connect({ 'private msg': ({ data }: Payload) => void commands.push(data) });
  const answer = await to.call('PUT', '/friends/apply', { id: (await waiting()).id, result: 1 });
  expect(answer.body).toMatchObject({ user_id: stranger, gifts: [{ id: 4, number: 2 }] });
  await vi.waitFor(() =>
    expect(commands).toMatchObject([{ cmd: 'become_friend', from: Number(yueran), data: { type: 1 } }]),
  );
  expect(JSON.stringify((await from.call('GET', '/friends')).body)).toContain(`"user_id":"${yueran}"`);
  expect((await send()).status).toBe(409);
  expect(await diamonds(from)).toBe(60);
});

test('a wrapped gift is opened once, or goes back after two days', async () => {
  // Grace owns no club, so no daily packet changes her balance.
  const [from, to] = await signIn(grace, yueran);
  const start = await diamonds(from);
  const send = () =>
    from.call('POST', '/gifts/send2', { gift_id: 5, receiver_id: yueran, num: 1, private_flag: 1 });
  const open = async (id: unknown) => (await to.call('PUT', `/gifts/record/${id}`)).body;

  const first = (await send()).body.gift_record_id;
  expect(await open(first)).toMatchObject({ total_ticket: 50 });
  expect(await open(first)).toEqual({ error_message: 'Has Received Gift' });
  const second = (await send()).body.gift_record_id;
  const received: Payload[] = [];
  const hear = ({ data }: Payload) => void (data.data?.type === 6 && received.push(data));
  await Promise.all([from, to].map((device) => device.connect({ 'private msg': hear })));
  service.control.clock({ by: 2 * day });
  await vi.waitFor(() => expect(received).toHaveLength(2));
  const [last] = (await from.call('GET', '/gifts/usersend')).body.list as Payload[];
  expect(last).toMatchObject({ status: '-1', user: { user_id: yueran } });
  expect(await open(second)).toEqual({ error_message: 'Gift Expired Limit' });
  expect(await diamonds(from)).toBe(start - 50);
});

test('a private gift in a call adds nothing to the ranking, even if a public one came before', async () => {
  const [from, to] = await signIn(grace, yueran);
  const amount = async () => {
    const { list } = (await to.call('GET', '/ranking?type=2&limit=0')).body;
    return (list as Payload[]).find(({ user_id }) => user_id === yueran)!.amount;
  };
  const start = await amount();
  const give = async (private_flag: number, gift_packet_id?: unknown) =>
    (
      await from.call('POST', '/gifts/video', {
        gift_id: 3,
        num: 1,
        receiver_id: yueran,
        private_flag,
        gift_packet_id,
      })
    ).body.gift_packet_id;
  const shown = await give(1);
  expect(await give(0, shown)).toBe(shown);
  expect(await amount()).toBe(start + 10);
});

test('a prize that nobody took is refunded, without the notice about an expired reward', async () => {
  const [questionnaire] = Object.values(service.control.state.questionnaires);
  questionnaire.over = false;
  const [winner] = await signIn(leo);
  const received: number[] = [];
  await winner.connect({ 'private msg': ({ data }: Payload) => void received.push(data.data?.type) });
  service.control.clock({ by: 1000 });
  await vi.waitFor(() => expect(received).toEqual([10]));
  const author = await diamonds((await signIn(questionnaire.user))[0]);
  service.control.clock({ by: 11 * 60_000 });
  service.control.message(grace, { to: leo, text: 'It comes after everything else' });
  await vi.waitFor(() => expect(received).toHaveLength(2));
  expect(received).toEqual([10, undefined]);
  expect(await diamonds((await signIn(questionnaire.user))[0])).toBeGreaterThan(author);
});

test('positions in the world channel have no gap, even after a reset', async () => {
  const [writer, reader] = await signIn(leo, yueran);
  const batches: Payload[] = [];
  const socket = await reader.connect({ 'worldchat:msg': (batch: Payload) => void batches.push(batch) });
  const out = await writer.connect();
  const write = (id: string) =>
    out.emitWithAck('world msg2', { from: 'forged', msg: { id, msg_type: 1, msg: { text: id } } });

  service.control.change(leo, { diamond: 12 });
  const first = await write('a');
  // A message to the world channel that is sent again keeps its position, and isn't paid for again.
  expect(await write('a')).toEqual(first);
  expect(await write('b')).toEqual({ status: 1, pos: first.pos + 1 });
  expect(await write('c')).toMatchObject({ message: { error_message: 'Diamond Not Enough' } });
  await vi.waitFor(() => expect(batches).toHaveLength(2));
  expect(batches[0]).toMatchObject({ isFetch: false, data: [{ from: leo, pos: first.pos }] });

  batches.length = 0;
  socket.emit('worldchat:fetch', { pos: first.pos + 1, limit: 100 });
  await vi.waitFor(() => expect(batches).toMatchObject([{ isFetch: true, data: [{ msg: { id: 'b' } }] }]));

  service.control.reset();
  const [again] = await signIn(yueran);
  batches.length = 0;
  const fresh = await again.connect({ 'worldchat:msg': (batch: Payload) => void batches.push(batch) });
  fresh.emit('worldchat:fetch', { pos: first.pos + 2, limit: 100 });
  await vi.waitFor(() => expect(batches).toHaveLength(1));
  expect(batches[0].data[0].pos).toBe(first.pos + 2);
});

test('clubs and parties accept messages of their members only, and name the true sender', async () => {
  const [owner, member, outsider] = await signIn(leo, yueran, stranger);
  const club = ((await owner.call('GET', '/users/clubs')).body.found_list as Payload[])[0].id;
  const party = ((await owner.call('GET', '/party/chat_list')).body.list as Payload[]).find(
    ({ owner_id }) => owner_id === leo,
  )!.id;
  const received: Payload[] = [];
  const keep = (message: Payload) => void received.push(message);
  await owner.connect({ 'club msg': keep, 'party:message': keep });

  const message = { id: 'm', msg_type: 1, msg: { text: 'hi' }, sender: leo, send_user: { id: leo } };
  const [inside, outside] = [await member.connect(), await outsider.connect()];
  const refused = await outside.emitWithAck('club msg', { from: leo, to: club, msg: message });
  expect(refused.flag_banned).toBe(1);
  expect(await outside.emitWithAck('party:message', { to: party, msg: message })).toBeLessThan(0);
  const taken = await inside.emitWithAck('club msg', { from: leo, to: club, msg: message });
  expect(taken).toEqual({ flag_chat: 1, flag_banned: 0, flag_freeze: 0 });
  expect(await inside.emitWithAck('party:message', { to: party, msg: message })).toBe(0);
  await vi.waitFor(() =>
    expect(received).toMatchObject([
      { from: yueran, msg: { send_user: { id: yueran } } },
      { from: yueran, msg: { sender: yueran, userBase: { id: yueran } } },
    ]),
  );
});

test('a newcomer registers, waits for the staff and is told its decision', async () => {
  const phone = { mobile: '13900002222', area_code: '+86' };
  await request(service, 'POST', '/users/captcha', { ...phone, type: 4 });
  const captcha = service.control.sms(phone.mobile).code;
  const { token } = (await request(service, 'POST', '/users/verify_code', { ...phone, captcha })).body;
  const device = Device.with(service, String(token));
  const send = async (type: string) => {
    const form = new FormData();
    form.append('media', new Blob(['bytes']), 'img.png');
    const headers = { Authorization: `Bearer ${token}` };
    await fetch(`${service.url}/api/users/file?type=${type}`, { method: 'POST', body: form, headers });
  };
  const own = async () => (await device.call('GET', '/users/info')).body;

  await device.call('PUT', '/users/info', { gender: 0, diamond: 1_000_000, flag_check: 2 });
  await device.call('PUT', '/users/info', { nickname: 'Ines', wechat: 'ines' });
  expect(await own()).toMatchObject({
    diamond: 0,
    flag_check: 0,
    register_steps: [{ step: 2 }, { step: 3 }],
  });
  await device.call('PUT', '/users/info', { register_photo_num: 2 });
  await send('photo');
  await send('photo');
  expect((await own()).register_steps).toEqual([{ step: 3 }]);
  await send('verification_video');
  const { id, flag_check } = await own();
  expect(flag_check).toBe(1);

  const results: Payload[] = [];
  await device.connect({ verified_user: (result: Payload) => void results.push(result) });
  service.control.change(String(id), { audit: 'rejected', reason: 'too dark' });
  await vi.waitFor(() => expect(results).toMatchObject([{ result: -1 }]));
  expect(await own()).toMatchObject({ flag_check: -1, rejected_reason: 'too dark' });
});

test('other members see a post once its last file has arrived', async () => {
  const [author, reader] = await signIn(grace, amelia);
  const { id } = (await author.call('POST', '/world_moment', { context: 'look', file_num: 1 })).body;
  const newest = async () => ((await reader.call('GET', '/world_moment')).body.list as Payload[])[0];
  const slot = (await author.call('POST', '/file', { type: 1, width: 3, height: 4 })).body as Payload;
  const store = (signature: string) => {
    const form = new FormData();
    form.append('FileName', slot.file_id);
    form.append('Authorization', signature);
    form.append('file', new Blob(['a picture']), 'img.png');
    return fetch(`${service.url}/storage/${slot.file_id}.png`, { method: 'POST', body: form });
  };
  expect((await store('forged')).status).toBe(403);
  const confirm = () => author.call('PUT', '/file', { file_id: slot.file_id, world_moment: { id, sort: 0 } });
  expect((await confirm()).status).toBe(404);
  expect((await newest()).id).not.toBe(id);
  await store(slot.signature);
  await confirm();
  expect(await newest()).toMatchObject({ id, files: [{ file_url: slot.file_url, width: 3 }] });
  expect(slot.file_url).toContain('?');
  const part = await fetch(`${slot.file_url}&width=10`, { headers: { Range: 'bytes=2-4' } });
  expect([part.status, await part.text()]).toEqual([206, 'pic']);
});

test('badges announce only posts and parties that the reader can open', async () => {
  const [author, member, outsider] = await signIn(leo, yueran, stranger);
  const badges = async (reader: Device): Promise<Payload> =>
    (await reader.call('GET', '/other/get_red_dot')).body;
  const before = await badges(outsider);
  const announced: Payload[] = [];
  await member.connect({ online_broadcast: (news: Payload) => void announced.push(news) });
  await author.call('POST', '/world_moment', { context: 'still uploading', file_num: 1 });
  const { id } = (await author.call('POST', '/world_moment', { context: 'soon gone' })).body;
  expect((await badges(outsider)).new_world_moment.id).toBe(id);
  await author.call('DELETE', `/world_moment/${id}`);
  const [club] = service.control.clubs().filter(({ owner }) => owner === leo);
  await author.call('POST', '/party', { name: 'Tea', type: 2, club_id: club.id, num: 5, packet_money: 0 });
  service.control.review({ user: leo, approved: true });

  const { new_world_moment, new_party } = await badges(outsider);
  expect([new_world_moment, new_party]).toEqual([before.new_world_moment, before.new_party]);
  const all = (await badges(member)).new_party;
  expect(all.list).toHaveLength(new_party.list.length + 1);
  // Phones compare the list with the last one: a shorter one would clear a badge that nobody has seen.
  await vi.waitFor(() => expect(announced.find(({ type }) => type === 7)?.content.new_party).toEqual(all));
});

test('the assistant sends cards for a reservation and its remaining sum, and updates them', async () => {
  const [guest] = await signIn(leo);
  const cards: Payload[] = [];
  await guest.connect({ 'private msg': ({ data }: Payload) => void cards.push(data.data) });
  const pay = async (type: string, details: object) => {
    const { order_no } = (await guest.call('POST', '/charge', { type, channel: 'alipay', details })).body;
    await fetch(`${service.url}/pay/${order_no}`, { method: 'POST' });
  };

  await pay('reserve', { merchant_id: '1', name: 'Leo', num: 2, reserve_time: 1_900_000_000 });
  const rest = { type: 16, content: { money: 200, total: 400, is_tail: 0, is_update: 0 } };
  await vi.waitFor(() => expect(cards).toMatchObject([{ type: 14, content: { num: 2 } }, rest]));

  await pay('pay_tail_money', { lifestyle_merchant_reserve_id: cards[1].content.reserve_id });
  const paid = { type: 16, content: { ...rest.content, is_tail: 1, is_update: 1 } };
  await vi.waitFor(() => expect(cards[2]).toMatchObject(paid));
  expect(cards[2].content.reserve_id).toBe(cards[1].content.reserve_id);
});

test('the world channel announces parties, large packets, likes and the next draw', async () => {
  goToTomorrow(service, 12, 45); // five minutes before the draw is announced
  const [sender, reader] = await signIn(leo, yueran);
  const heard: Payload[] = [];
  await reader.connect({
    'worldchat:msg': ({ data }: Payload) =>
      void heard.push(...data.map((item: Payload) => item.data.message)),
  });
  service.control.change(leo, { diamond: 100_000 });
  const call = async (path: string, body: object) =>
    expect((await sender.call('POST', path, body)).status).toBe(200);

  const [club] = (await sender.call('GET', '/users/clubs')).body.found_list as Payload[];
  const packet = { type: 2, club_id: club.id, user_num: 2, memo: '' };
  await call('/party', { name: 'Tea', type: 1, num: 5, packet_money: 0 });
  await call('/clubs/packet', { ...packet, total_money: 50 });
  await call('/clubs/packet', { ...packet, total_money: 500 });
  const { list } = (await sender.call('GET', '/competition/ranking?pos=0&limit=99')).body;
  const last = (list as Payload[]).at(-1)!;
  await call('/competition/like', { submit_id: last.submit_id, like_num: 500, private_flag: 1 });
  service.control.clock({ by: 6 * 60_000 });

  const user = expect.objectContaining({ id: last.user.id });
  const expected: [type: number, content: object][] = [
    [14, { party: expect.objectContaining({ name: 'Tea' }) }],
    [5, { packet: expect.objectContaining({ total_money: 500 }) }],
    [8, { give_user: user, like_num: 500 }],
    [19, { user }],
    [10, { jackpot_diamond: expect.any(Number) }],
  ];
  for (const [type, content] of expected)
    await vi.waitFor(() => {
      const received = heard.filter((notice) => notice.type === type);
      expect(received).toEqual([{ type, content: expect.objectContaining(content) }]);
    });
});

test('everybody hears of the new prize pool after each bet, and after the draw', async () => {
  const [player, reader] = await signIn(leo, yueran);
  const pools: number[] = [];
  await reader.connect({
    online_broadcast: ({ type, content }: Payload) =>
      void (type === 14 && pools.push(content.guess_getdiamond.diamond)),
  });
  const pool = async () => Number((await reader.call('GET', '/guess/getdiamond')).body.diamond);
  const before = await pool();
  goToTomorrow(service, 14); // after the draw
  await player.call('POST', '/guess/dobets', { note_detail: '12345' });
  await vi.waitFor(() => expect(pools).toHaveLength(2));
  expect(pools).toEqual([before, await pool()]);
  expect(pools[1]).toBeGreaterThan(before);
});

test('a hundred likes earn a competitor the frame that others buy', async () => {
  const [fan, author] = await signIn(leo, yueran);
  const { file_id } = (await author.call('POST', '/file', { type: 2 })).body;
  const { submit_id } = (await author.call('POST', '/competition/submit', { file_id })).body;
  service.control.review({ kind: 'entry', approved: true });
  const frameAfter = async (like_num: number) => {
    await fan.call('POST', '/competition/like', { submit_id, like_num, private_flag: 1 });
    return (await author.call('GET', '/users/info')).body.avatar_frame;
  };
  expect([await frameAfter(99), await frameAfter(1)]).toEqual([0, 1]);
});

test('a questionnaire pays all of its money to the best matches, or refunds it without any', async () => {
  const [author, ...others] = await signIn(leo, yueran, grace, siyuan);
  service.control.change(leo, { diamond: 100_000 });
  const ids: string[] = [];
  await others[0].connect({
    'worldchat:msg': ({ data }: Payload) => {
      for (const { data: notice } of data)
        if (notice?.message.type === 15) ids.push(notice.message.content.questionnaire_id);
    },
  });
  const publish = async () => {
    let draft: Payload = (await author.call('GET', '/question/choice?language=1')).body;
    for (; draft.subject; ) {
      const { subject_id, answer } = draft.subject;
      const choice = { subject_id, language: 1, answer_id: answer[0].id };
      draft = (await author.call('POST', '/question/dochoice', choice)).body;
    }
    expect((await author.call('POST', '/question/release', { money: 1000 })).status).toBe(200);
  };
  await publish();
  await publish();
  await vi.waitFor(() => expect(ids).toHaveLength(2));
  const [answered, lonely] = ids;
  for (const [wrong, device] of others.entries()) {
    const join = `/question/joinanswer?questionnaire_id=${answered}`;
    const { subject }: Payload = (await device.call('GET', join)).body;
    const answers = subject.map(({ answer }: Payload, place: number) => answer[place < wrong ? 1 : 0].id);
    const choice_question_id = subject.map((one: Payload) => one.choice_question_id).join();
    const right = subject.map(({ answer }: Payload) => answer[0].id);
    for (const answer_id of [answers.join(), right.join()])
      await device.call('POST', '/question/joinanswer', { choice_question_id, answer_id });
  }
  const path = `/question/userhistory?questionnaire_id=${answered}&user_id=${yueran}`;
  const readers = [author, ...others].map(async (device) => (await device.call('GET', path)).status);
  expect(await Promise.all(readers)).toEqual([200, 200, 403, 403]);

  expect(await diamonds(author)).toBe(80_000);
  service.control.clock({ by: 601_000 });
  await vi.waitFor(async () => expect(await diamonds(author)).toBe(90_000)); // refunded
  const { list }: Payload = (await author.call('GET', `/question/record?questionnaire_id=${answered}`)).body;
  expect(list.map((one: Payload) => [one.user_id, one.packet_money])).toEqual([
    [yueran, 501],
    [grace, 333],
    [siyuan, 166],
  ]);
  expect((await author.call('GET', `/question/record?questionnaire_id=${lonely}`)).body.list).toEqual([]);
});

test('an invitation earns a part of what the friend buys, and a reward for each goal reached', async () => {
  const [me, friend, other] = await signIn(grace, amelia, siyuan);
  const { mobile, area_code } = service.control.members().find(({ id }) => id === amelia)!;
  for (const inviter of [me, other]) await inviter.call('POST', '/introduce/apply', { mobile, area_code });
  const newest = async (inviter: Device) =>
    ((await inviter.call('GET', '/introduce/apply_list')).body.list as Payload[])[0];
  const { introduce_id } = await newest(me);
  await friend.call('PUT', `/introduce/apply/${introduce_id}`, { result: 1 });
  expect([(await newest(me)).status, (await newest(other)).status]).toEqual([1, -1]);

  const before = await diamonds(me);
  service.control.topUp(amelia, { diamonds: 1000 });
  expect(await diamonds(me)).toBe(before + 80);
  expect((await me.call('GET', '/introduce/apply_list')).body.total_rewards).toBe(80);

  const tasks = async () =>
    (await me.call('GET', `/introduce/receive?inviter_id=${introduce_id}`)).body.list as Payload[];
  const take = async (id: string) => (await me.call('POST', '/introduce/doreceive', { id })).body;
  const [signedUp, met, popular] = await tasks();
  expect([signedUp.status, met.status, popular.status]).toEqual([1, 1, -1]);
  expect(await take(popular.id)).toEqual({ error_message: 'Task Not Receive' });
  expect(await take(signedUp.id)).toMatchObject({ acquisition: 100, completed: 2 });
  expect(await take(signedUp.id)).toEqual({ error_message: 'Task Not Receive' });
});
