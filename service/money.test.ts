import { beforeEach, expect, test } from 'vitest';
import type { Payload } from '../src/models/payload';
import { freshWorlds, service } from '../tests/world';
import { Device } from './testing/device';
import { goToTomorrow } from './testing/tomorrow';

/** A rich man with a high VIP level, his friend, and a woman whom he doesn't know. */
const [leo, yueran, stranger] = ['10001', '10002', '10030'];

freshWorlds();
let me: Device;
let friend: Device;
beforeEach(async () => {
  [me, friend] = await Promise.all([leo, yueran].map((id) => Device.signIn(service, id)));
});

const first = async (path: string, wanted: (row: Payload) => unknown = () => true): Promise<Payload> => {
  const { list, found_list } = (await me.call('GET', path)).body;
  return ((found_list ?? list) as Payload[]).find(wanted)!;
};
const ownClub = async (): Promise<string> => (await first('/users/clubs')).id;
const ownParty = async (): Promise<string> =>
  (await first('/party/chat_list', ({ owner_id, status }) => owner_id === leo && status < 4)).id;

async function sendFile(path: string): Promise<Payload> {
  const body = new FormData();
  body.append('media', new Blob(['bytes']), 'img.png');
  const headers = { Authorization: `Bearer ${me.token}` };
  return (await fetch(`${service.url}/api${path}`, { method: 'POST', body, headers })).json();
}

/** Yueran submits a picture for the task of Leo's club. Resolves to the submission's id. */
async function taskAnswer(): Promise<string> {
  const target = await ownClub();
  const { task } = (await friend.call('GET', `/club_task?club_id=${target}`)).body as Payload;
  const answer = { content: { target }, url: 'a.png', task_id: task.id, message_no: 'm' };
  return (await friend.call('POST', '/club_task/nofile', answer)).body.submit_id as string;
}

async function answerQuestions(): Promise<void> {
  let { subject } = (await me.call('GET', '/question/choice?language=1')).body as Payload;
  while (subject) {
    const chosen = { subject_id: subject.subject_id, answer_id: subject.answer[0].id, language: 1 };
    subject = ((await me.call('POST', '/question/dochoice', chosen)).body as Payload).subject;
  }
}

interface Paid {
  /** The path and the body of the request that pays. */
  order: () => Promise<[path: string, body?: Payload]>;
  costs: number;
  /** The smallest balance that is accepted; by default the price. */
  needs?: number;
  /** The fields of the body that hold a count or a sum. */
  counted?: string[];
  /** Whether the `counted` fields may also be 0. */
  mayBeNone?: boolean;
  refusal?: string;
  method?: 'PUT';
  purse?: 'diamond' | 'ticket';
}

const gift = { gift_id: 5, num: 2, private_flag: 1 };

const operations: Record<string, Paid> = {
  'a gift': {
    order: async () => ['/gifts/send2', { ...gift, receiver_id: yueran }],
    costs: 100,
    counted: ['num'],
    refusal: 'Balance_not_enough',
  },
  'a gift that asks for friendship': {
    order: async () => ['/gifts/send2', { ...gift, receiver_id: stranger, flag_apply: 1 }],
    costs: 100,
    counted: ['num'],
    refusal: 'Balance_not_enough',
  },
  'a gift in a call': {
    order: async () => ['/gifts/video', { ...gift, receiver_id: yueran }],
    costs: 100,
    counted: ['num'],
  },
  "a club's red packet": {
    order: async () => ['/clubs/packet', { type: 2, club_id: await ownClub(), total_money: 50, user_num: 3 }],
    costs: 500,
    counted: ['total_money', 'user_num'],
  },
  "the world's red packet": {
    order: async () => ['/clubs/packet', { type: 3, total_money: 1000, user_num: 3 }],
    costs: 10_000,
    counted: ['total_money', 'user_num'],
  },
  "a party's red packet": {
    order: async () => [
      '/clubs/packet',
      { type: 8, party_id: await ownParty(), total_money: 50, user_num: 1 },
    ],
    costs: 500,
    counted: ['total_money'],
  },
  'truth or dare': {
    order: async () => [
      '/club_adventure_game',
      {
        club_id: await ownClub(),
        total_money: 100,
        user_num: 3,
        punish_num: 1,
        type: 1,
        adventure_conetent: 'Sing',
      },
    ],
    costs: 1000,
    counted: ['total_money', 'user_num', 'punish_num'],
  },
  'a questionnaire': {
    async order() {
      await answerQuestions();
      return ['/question/release', { money: 1000 }];
    },
    costs: 10_000,
    counted: ['money'],
    refusal: 'credit is running low',
  },
  'bets on animals': {
    async order() {
      goToTomorrow(service, 2);
      return ['/guess/batch_dobets', { note_detail_arr: ['12345', '54321'] }];
    },
    costs: 200,
    counted: ['note_detail_arr'],
    refusal: 'Not enough diamonds',
  },
  'a second post on one day': {
    async order() {
      await me.call('POST', '/world_moment', { context: 'free' });
      return ['/world_moment', { context: 'paid' }];
    },
    costs: 20,
  },
  'likes on the wall': {
    async order() {
      const { id } = await first('/world_moment', ({ user }) => user.id !== leo);
      return [`/world_moment/${id}/like`, { num: 3 }];
    },
    costs: 15,
    counted: ['num'],
  },
  'likes in the competition': {
    async order() {
      const { submit_id } = await first('/competition/ranking');
      return ['/competition/like', { submit_id, like_num: 3 }];
    },
    costs: 30,
    counted: ['like_num'],
  },
  "a like for a club's task": {
    order: async () => ['/club_task/like', { submit_id: await taskAnswer() }],
    costs: 10,
  },
  'a like for a finished club task': {
    order: async () => ['/clubs/thumbsUp', { submit_id: await taskAnswer() }],
    costs: 10,
  },
  'the reward of a personal task': {
    async order() {
      const task = await first(`/users/${leo}/personal_task`);
      const { file_id } = (await friend.call('POST', '/file', { type: 1, width: 1, height: 1 })).body;
      await friend.call('POST', '/personal_task/submit', { task_id: task.id, file_id });
      const { id } = await first('/personal_task/submit_history');
      return ['/personal_task/like', { submit_id: id }];
    },
    costs: 100,
  },
  'a second club': {
    order: async () => ['/clubs', { name: 'Second', packet_money: 20, gender_limit: 3, send_time_id: 1 }],
    costs: 1000,
    needs: 1200,
    counted: ['packet_money'],
  },
  "a club's second new name": {
    async order() {
      const path = `/clubs/${await ownClub()}`;
      await me.call('PUT', path, { name: 'Free' });
      return [path, { name: 'Paid', packet_money: 20 }];
    },
    method: 'PUT',
    costs: 200,
    counted: ['packet_money'],
  },
  'a super club': {
    order: async () => ['/clubs/upgrade_super_club', { club_id: await ownClub() }],
    method: 'PUT',
    costs: 10_000,
  },
  'a party': {
    order: async () => ['/party', { name: 'Tea', type: 1, num: 5, packet_money: 300 }],
    costs: 300,
    counted: ['packet_money'],
    mayBeNone: true,
  },
  "a party's greater reward": {
    async order() {
      const id = await ownParty();
      const { packet_money } = (await me.call('GET', `/party/${id}`)).body;
      return [`/party/${id}`, { packet_money: Number(packet_money) + 300 }];
    },
    method: 'PUT',
    costs: 300,
    counted: ['packet_money'],
  },
  'a second avatar on one day': {
    async order() {
      await me.call('POST', '/change_avatar/opportunity');
      await sendFile('/users/file?type=avatar');
      return ['/change_avatar/opportunity'];
    },
    costs: 50,
    refusal: 'Not Enough Diamond',
  },
  'an avatar frame': { order: async () => ['/avatarframe', { id: 1 }], costs: 13_000 },
  'another new nickname': { order: async () => ['/users/changenickname'], costs: 100 },
  'tickets for diamonds': {
    order: async () => ['/users/diamond/exchange', { option_id: 1 }],
    costs: 100,
    counted: ['option_id'],
    purse: 'ticket',
    refusal: 'Ticket Not Enough',
  },
  'tickets for money': {
    async order() {
      await me.call('PUT', '/withdraw/binding', { alipay_account: 'leo@corvida.example', true_name: 'Leo' });
      const { id } = await sendFile('/identity/front?id_number=AB1234567');
      await sendFile(`/identity/back?id=${id}`);
      service.control.review({ approved: true });
      return ['/withdraw', { ticket: 4000 }];
    },
    costs: 4000,
    counted: ['ticket'],
    purse: 'ticket',
    refusal: 'Tikect Not Enough',
  },
};

test.each(Object.entries(operations))(
  '%s is paid once, at its price, and refused to a member who has too little',
  async (_, {
    order,
    costs,
    needs = costs,
    counted = [],
    mayBeNone,
    refusal,
    method = 'POST',
    purse = 'diamond',
  }) => {
    const [path, body] = await order();
    const have = (amount: number) => service.control.change(leo, { [purse]: amount });
    const left = async () => (await me.call('GET', '/users/info')).body[purse];
    const buy = (changes?: Payload) => me.call(method, path, { ...body, ...changes });

    have(1_000_000);
    for (const field of counted)
      for (const wrong of [-2, 1.5, 'x', 1e12, ...(mayBeNone ? [] : [0])]) {
        const { status } = await buy({ [field]: wrong });
        expect([field, wrong, status >= 400 && status < 500, await left()]).toEqual([
          field,
          wrong,
          true,
          1_000_000,
        ]);
      }

    have(needs - 1);
    expect(await buy()).toMatchObject({
      status: 403,
      body: { error_message: refusal ?? 'Diamond Not Enough' },
    });
    expect(await left()).toBe(needs - 1);

    have(needs);
    const taps = await Promise.all([buy(), buy()]);
    expect(taps.map(({ status }) => status)).toContain(200);
    expect(await left()).toBe(needs - costs);
  },
);

test('a truth-or-dare card is passed on once, even if the button is tapped twice', async () => {
  const club_id = await ownClub();
  service.control.change(leo, { diamond: 1000 });
  service.control.change(yueran, { diamond: 3000 });
  const game = { club_id, total_money: 100, user_num: 1, type: 1, adventure_conetent: 'Sing' };
  const { id } = (await me.call('POST', '/club_adventure_game', game)).body;
  await friend.call('PUT', `/clubs/packet/${id}`);
  const { adventure_game } = (await me.call('GET', `/club_adventure_game/now?club_id=${club_id}`)).body;
  const { id: pid } = adventure_game as Payload;
  const passOn = () => friend.call('POST', '/club_adventure_game', { club_id, pid });
  const taps = await Promise.all([passOn(), passOn()]);
  expect(taps.map(({ status }) => status).sort()).toEqual([200, 403]);
  expect((await friend.call('GET', '/users/info')).body.diamond).toBe(2000);
  expect((await me.call('GET', `/clubs/packet/${id}`)).body.adventure_game).toMatchObject({
    content: 'Sing',
  });

  // Nobody opens the new packet: it is refunded, and the game is over.
  service.control.clock({ by: 61_000 });
  expect((await friend.call('GET', '/users/info')).body.diamond).toBe(3000);
  expect((await me.call('GET', `/club_adventure_game/now?club_id=${club_id}`)).status).toBe(404);
});

test('a reservation has a price per guest, and its coupon and its remaining sum are used once', async () => {
  const order = async (type: string, details: object) =>
    (await me.call('POST', '/charge', { type, channel: 'alipay', details })).body;
  const pay = async ({ order_no }: Payload) => {
    await fetch(`${service.url}/pay/${order_no}`, { method: 'POST' });
    return (await me.call('GET', `/charge/result?order_no=${order_no}`)).body.result;
  };
  const table = { merchant_id: '1', name: 'Leo', num: 2, reserve_time: 1_900_000_000 };
  for (const num of [0, -1, 0.5]) {
    expect(await order('reserve', { ...table, num })).toHaveProperty('error_message');
    expect((await me.call('POST', '/lifestyle/to_book', { ...table, num })).status).toBe(400);
  }
  // The id of a cheap diamond package in the request doesn't lower the price.
  expect(await pay(await order('reserve', { ...table, recharge_id: 1 }))).toBe('success');
  const visit = await first('/lifestyle/reserve');
  expect(visit).toMatchObject({ paid_money: 200, unpaid_money: 200 });

  const rest = { lifestyle_merchant_reserve_id: visit.id };
  const bills = [await order('pay_tail_money', rest), await order('pay_tail_money', rest)];
  expect([await pay(bills[0]), await pay(bills[1])]).toEqual(['success', 'cancel']);

  service.control.coupon({ user: leo, merchant: '6' });
  const [{ id: user_coupon_id }] = (await me.call('GET', '/lifestyle/merchant_info?id=6')).body
    .coupon as Payload[];
  const booking = { ...table, merchant_id: '6', user_coupon_id };
  const orders = [await order('reserve', booking), await order('reserve', booking)];
  expect([await pay(orders[0]), await pay(orders[1])]).toEqual(['success', 'cancel']);
});
