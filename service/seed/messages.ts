import { PackType } from '../../src/models/chat';
import { PartyStatus } from '../../src/models/party';
import { tellWorldOfDraw } from '../areas/animals';
import type { Backend } from '../backend';
import { deliver } from '../chat/private';
import { addToWorld, worldNotice } from '../chat/world';
import { tellWorldOfParty } from '../partyLife';
import { baseOf } from '../people';
import { idOf } from './people';

const begin = [
  'Just walked past',
  'Still thinking about',
  'You would like',
  'I finally found',
  'Somebody asked me about',
  'Today I drew',
  'I took a photo of',
  'Remember',
  'I dreamt of',
  'The client wants',
];
const things = [
  'the blue door on Wukang Road',
  'that lamp from the flea market',
  'a staircase without a single nail',
  'the café with the sleepy dog',
  'your balcony plan',
  'a window that only opens in spring',
  'the old cinema',
  'a sofa the colour of rain',
  'the noodle place by the bridge',
];
const end = ['.', '. 你觉得呢？', '. Call me when you land.', ' 😊', '. 下次一起去吧', '. No hurry.', '!'];

/** The number of unread messages in the longest chat of the first seeded member. */
const longChat = 400;
const writer = 20;

/** More chats with unread messages for the first member. */
const short: [from: number, texts: string[]][] = [
  [19, ['Are you coming on Friday?', 'I kept you a seat in the second row.']],
  [5, ['The test batch is ready.', 'Bring milk.', 'And a friend who can keep a secret.']],
  [4, ['周六早上六点，老地方见']],
  [9, ['[:gifqinqin:]']],
  [10, ['你家的网好了吗？']],
  [13, ['The case from the Jura has arrived. It will not wait for long.']],
];

export function seedMessages(backend: Backend): void {
  const now = backend.clock.now();
  const minute = 60_000;
  const write = (from: string, id: string, text: string, at: number) =>
    deliver(backend, from, idOf(1), JSON.stringify({ id, type: 1, content: { text, realText: text } }), at);

  for (let index = 0; index < longChat; index++) {
    const text = `${begin[index % 10]} ${things[(index * 4) % 9]}${end[(index * 3) % 7]}`;
    write(idOf(writer), `seed-${writer}-${index}`, text, now - (longChat - index) * 97 * minute);
  }
  short.forEach(([from, texts], place) => {
    texts.forEach((text, index) => {
      const at = now - (60 * (short.length - place) - index) * minute;
      write(idOf(from), `seed-${from}-${index}`, text, at);
    });
  });
}

const talk = [
  'Good morning, world.',
  '早上好！',
  'Who is awake in Shanghai?',
  '今天的风好舒服',
  'Coffee first, questions later.',
  '有人看到刚才的晚霞吗',
  'Somebody send me that playlist again.',
  '周末有什么好去处？',
  'The gallery is open late tonight.',
  '我的猫学会开门了',
  'Three days of rain and the plants are thrilled.',
  '求推荐安静一点的茶馆',
  'Happy birthday, Grace!',
];

/** Adds messages and notices to the world channel. */
export function seedWorldChannel(backend: Backend): void {
  talk.forEach((text, index) => {
    const member = backend.member(idOf(2 + ((index * 5) % 36)));
    const at = backend.clock.now() - (talk.length - index) * 11 * 60_000;
    const item = addToWorld(backend, {
      from: member.id,
      msg: {
        id: `seed-world-${index}`,
        send_user: baseOf(backend, member),
        other_id: 'world',
        chat_type: 3,
        msg: { text },
        msg_type: 1,
        send_time: at,
        create_time: at,
      },
    });
    item.datetime = at;
  });
  const member = (place: number) => baseOf(backend, backend.member(idOf(place)));
  worldNotice(backend, 1, { user: member(37), type: 1 });
  tellWorldOfDraw(backend);
  const party = Object.values(backend.state.parties).find(({ status }) => status === PartyStatus.Approved);
  if (party) tellWorldOfParty(backend, party);
  const [{ id: questionnaire_id, money }] = Object.values(backend.state.questionnaires);
  worldNotice(backend, 16, { user: member(2), packet_money: money, questionnaire_id });
  const [club] = Object.values(backend.state.clubs);
  worldNotice(backend, 5, {
    sender: member(2),
    packet: { total_money: 200, type: PackType.Reward },
    club: { id: club.id, name: club.name },
  });
}
