import { hashPassword } from '../secrets';
import type { Member, MemberInfo, State } from '../state';
import { detailsOf } from './details';

export const seedPassword = 'corvida';
let hash: string | undefined;
/**
 * All seeded members share one hash: hashing is slow on purpose, and every test begins with a seeded world.
 */
export const seedPasswordHash = (): string => {
  hash ??= hashPassword(seedPassword);
  return hash;
};

const man = 1;
const woman = 0;

/** Nickname, gender, city, year of birth, profession, signature. */
const people: [string, 0 | 1, string, number, string, string][] = [
  ['Leo Marchetti', man, '上海市', 1988, 'Architect', 'Good coffee, old houses, long walks.'],
  ['林悦然', woman, '上海市', 1994, '室内设计师', '把日子过成喜欢的样子'],
  ['Grace Whitfield', woman, '深圳市', 1992, 'Violinist', 'Second row, third chair.'],
  ['陈思远', man, '北京市', 1986, '投资经理', '周末在山里，别找我开会'],
  ['Amelia Frost', woman, '上海市', 1995, 'Pastry chef', 'Butter is a feeling.'],
  ['周雨桐', woman, '杭州市', 1996, '插画师', '画猫，也被猫画'],
  ['Marcus Oyelaran', man, '广州市', 1985, 'Surgeon', 'Off call at last.'],
  ['苏婉清', woman, '苏州市', 1993, '古琴老师', '松风入弦'],
  ['Hannah Lindqvist', woman, '上海市', 1991, 'Photographer', 'Chasing the blue hour.'],
  ['赵明轩', man, '深圳市', 1990, '软件工程师', '能跑就别改'],
  ['Isabel Duarte', woman, '北京市', 1994, 'Translator', 'Lost and found between languages.'],
  ['许知夏', woman, '成都市', 1997, '舞蹈演员', '夏天永远不够长'],
  ['Daniel Ashworth', man, '上海市', 1983, 'Wine merchant', 'Ask me about the Jura.'],
  ['沈若溪', woman, '厦门市', 1995, '海洋生物学家', '今天的海是什么颜色'],
  ['Chloe Bennett', woman, '广州市', 1996, 'Yoga teacher', 'Breathe in, answer later.'],
  ['顾子安', man, '上海市', 1987, '建筑师', '画图画到天亮'],
  ['Naomi Sato', woman, '上海市', 1992, 'Ceramicist', 'Everything cracks beautifully.'],
  ['唐书瑶', woman, '长沙市', 1998, '电台主持人', '深夜频率，只说真话'],
  ['Oliver Hartmann', man, '北京市', 1989, 'Cellist', 'Bach before breakfast.'],
  ['叶清欢', woman, '杭州市', 1994, '茶艺师', '人间有味是清欢'],
  ['Sophie Laurent', woman, '上海市', 1993, 'Fashion buyer', 'Paris on Tuesday, Shanghai on Friday.'],
  ['韩牧野', man, '西安市', 1984, '纪录片导演', '在路上'],
  ['Victoria Chen', woman, '深圳市', 1990, 'Lawyer', 'I read the small print.'],
  ['宋晚晴', woman, '南京市', 1996, '花店主人', '今日花材：洋桔梗'],
  ['Ethan Brooks', man, '上海市', 1991, 'Pilot', 'Window seat, always.'],
  ['江映雪', woman, '沈阳市', 1995, '花样滑冰教练', '冰上见'],
  ['Lucia Moretti', woman, '北京市', 1989, 'Opera singer', 'Warm scarf, cold tea.'],
  ['陆景行', man, '杭州市', 1985, '咖啡师', '手冲不赶时间'],
  ['Freya Nielsen', woman, '上海市', 1997, 'Illustrator', 'Small drawings, big pockets.'],
  ['程以沫', woman, '武汉市', 1994, '心理咨询师', '慢慢说，我在听'],
  ['Rafael Costa', man, '广州市', 1988, 'Chef', 'Salt is not optional.'],
  ['秦可心', woman, '重庆市', 1998, '服装设计师', '重庆的坡治好了我的腿'],
  ['Emily Rhodes', woman, '上海市', 1992, 'Veterinarian', 'Your dog already likes me.'],
  ['罗嘉树', man, '深圳市', 1992, '产品经理', '需求又改了'],
  ['Zoe Papadakis', woman, '厦门市', 1995, 'Sailing coach', 'Mind the boom.'],
  ['白芷若', woman, '上海市', 1993, '中医师', '早点睡'],
  ['Henry Caldwell', man, '上海市', 1979, 'Gallery owner', 'Less, but better.'],
  ['梁诗琪', woman, '广州市', 1996, '粤剧演员', '台上三分钟'],
  ['Clara Weiss', woman, '北京市', 1991, 'Astronomer', 'Up late for good reasons.'],
  ['魏长风', man, '北京市', 1982, '围棋教练', '落子无悔'],
  ['Poppy Sinclair', woman, '上海市', 1997, 'Florist', 'Yes, they are edible.'],
  ['方念真', woman, '上海市', 1995, '编剧', '这句台词再改改'],
  ['Julian Reeve', man, '上海市', 1990, 'Hotelier', 'Only looking around, thank you.'],
];

/** Members who each show a special state, by their index in `people`. */
const special: Record<number, { note: string; member?: Partial<Member>; info?: Partial<MemberInfo> }> = {
  0: {
    note: 'the one to begin with: 20 friends, clubs and parties; 400 unread messages from 叶清欢; friends he invited have earned him rewards',
    info: { vip: 30, diamond: 8888 },
  },
  1: { note: 'friend of Leo Marchetti and of Grace Whitfield; nothing unread' },
  2: { note: 'friend of Leo Marchetti and of 林悦然; nothing unread' },
  4: {
    note: 'withdraws at a lower rate after complaints; once a day, the app suggests to invite a man, which raises it',
    info: { ticket: 20_000, total_ticket: 20_000, reputation: 95 },
  },
  8: {
    note: 'has earned much, and withdraws some of it now and then',
    member: {
      payout: { alipay_account: 'hannah@corvida.example', true_name: 'Hannah Lindqvist', identified: true },
    },
    info: { ticket: 30_000, total_ticket: 42_000 },
  },
  12: {
    note: 'gets every popup of the day, and has a membership card to give away',
    info: { day_popups: 1 },
  },
  15: {
    note: 'waits for the staff: a username, a profile, an icebreaker and an event; another event was refused',
  },
  26: {
    note: 'has earned something, and waits for her identity to be verified',
    member: { payout: { alipay_account: 'lucia@corvida.example', true_name: 'Lucia Moretti' } },
    info: { ticket: 20_000, total_ticket: 20_000 },
  },
  32: {
    note: 'reservations of every kind; one payout came back, one is under way',
    member: {
      payout: { alipay_account: 'emily@corvida.example', true_name: 'Emily Rhodes', identified: true },
    },
    info: { ticket: 20_000, total_ticket: 24_000 },
  },
  38: { note: 'no diamonds', info: { diamond: 0 } },
  39: {
    note: 'banned',
    member: { banned: 'Several members reported unwanted advertising from this account.' },
  },
  40: {
    note: 'applicant: waits for the audit',
    member: { register: { liked_user_num: 0, flag_quick: 0, flag_mask: 0, wechat: 'poppy_sinclair' } },
    info: { flag_check: 1, information_flag: 0, vip: 0, diamond: 0, register_steps: [] },
  },
  41: {
    note: 'has no password yet: signs in by SMS code',
    member: { password: undefined },
  },
  42: {
    note: 'guest: may look around, and is offered the membership cards',
    member: { register: { liked_user_num: 10, flag_quick: 0, flag_mask: 0, wechat: 'julian_reeve' } },
    info: {
      flag_check: 0,
      flag_tourist_new: 1,
      vip: 0,
      diamond: 0,
      register_steps: [{ step: 2 }, { step: 3 }],
    },
  },
};

/** Returns the id of a seeded member by the place in the list, from 1. */
export const idOf = (place: number): string => String(10_000 + place);

export function seedPeople(state: State): void {
  people.forEach(([nickname, gender, city, year, profession, signature], index) => {
    const id = String(++state.lastMember);
    const { note, member, info } = special[index] ?? { note: 'member' };
    const language = /[a-z]/i.test(nickname) ? 'en' : 'ch';
    state.members[id] = {
      id,
      area_code: '+86',
      mobile: String(13800000001 + index),
      password: seedPasswordHash(),
      note,
      info: {
        nickname,
        avatar: `/media/avatar/${id}.png`,
        gender,
        city,
        birthday: `${year}-${String(1 + (index % 12)).padStart(2, '0')}-${String(3 + (index % 25)).padStart(2, '0')}`,
        profession,
        signature,
        stature: gender === man ? 175 + (index % 14) : 160 + (index % 13),
        weight: gender === man ? 68 + (index % 15) : 47 + (index % 10),
        vip: [6, 14, 20, 25, 0, 30][index % 6],
        avatar_frame: 0,
        diamond: 500 + 37 * index,
        ticket: 0,
        total_ticket: 0,
        flag_check: 2,
        information_flag: 1,
        register_steps: [],
        language,
        is_new: index % 8 === 4 ? 1 : 0,
        ...detailsOf(index, language, profession),
        ...info,
      },
      register: { liked_user_num: 10, flag_quick: 0, flag_mask: 1, wechat: `corvida_${id}` },
      // A copy, so that changes to the member don't outlive a reset.
      ...structuredClone(member),
    };
  });
}

/** Adds the account of the customer service. */
export function seedAssistant(state: State): void {
  const id = String(++state.lastMember);
  state.members[id] = {
    id,
    area_code: '+86',
    mobile: '13800000000',
    password: seedPasswordHash(),
    note: 'customer assistant: everybody may write to it',
    assistant: true,
    info: {
      nickname: 'Corvida Assistant',
      avatar: `/media/avatar/${id}.png`,
      gender: woman,
      vip: 100,
      avatar_frame: 0,
      diamond: 0,
      ticket: 0,
      total_ticket: 0,
      flag_check: 2,
      information_flag: 1,
      register_steps: [],
      language: 'en',
    },
    register: { liked_user_num: 0, flag_quick: 0, flag_mask: 1, wechat: '' },
  };
}
