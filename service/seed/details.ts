import { sportsOf } from '../areas/profile';
import type { MemberInfo } from '../state';

/** What a member has written in the profile. Several seeded members have the same texts. */
type Row = [school: string, education: string, position: string, interest: string, introduction: string];

const details: Record<'en' | 'ch', Row[]> = {
  en: [
    [
      'Politecnico di Milano',
      'Master',
      'Partner',
      'Old maps, film cameras, jazz',
      'I restore houses that others would pull down. On Sundays I cook for whoever turns up.',
    ],
    [
      'Royal Academy',
      'Bachelor',
      'First desk',
      'Chamber music, cold swimming',
      'Practise in the morning, walk in the afternoon, listen in the evening.',
    ],
    [
      'Copenhagen',
      'Doctorate',
      'Head of studio',
      'Sailing, ceramics',
      'I say yes to most trips and no to most meetings.',
    ],
  ],
  ch: [
    [
      '同济大学',
      '硕士',
      '创始人',
      '园林、茶、老电影',
      '喜欢安静的地方和不安静的朋友。周末常在苏州找园子画速写。',
    ],
    ['中央美术学院', '本科', '主理人', '插画、猫、露营', '慢热，但热起来很久。'],
    ['浙江大学', '博士', '合伙人', '徒步、摄影、围棋', '一年里有两个月在路上，其余时间在计划下一次。'],
  ],
};

const pets = {
  en: [
    ['Cat', 'Biscuit'],
    ['Dog', 'Otto'],
  ],
  ch: [
    ['猫', '年糕'],
    ['狗', '豆包'],
  ],
};
const trips = [['IT', 'FR', 'JP', 'CN'], ['GB', 'IS', 'NO'], ['TH', 'NZ', 'US', 'SG', 'CH'], []];
const smoking = ['noSmoking', 'smokeALittle', 'givingUpSmoking'];
const drinking = ['drinkForSociality', 'drinkALittle', 'talentForDrinking', 'noDrinking'];

/** Returns the profile of a member. Every sixth one is empty. */
export function detailsOf(index: number, language: 'en' | 'ch', profession: string): Partial<MemberInfo> {
  if (index % 6 === 5) return {};
  const [school, education, position, interest, introduction] = details[language][index % 3];
  const [pet_type, pet_name] = pets[language][index % 2];
  return {
    school,
    education,
    position,
    interest,
    introduction,
    pet_type,
    pet_name,
    trade: profession,
    bwh: '86-62-89',
    smoking: smoking[index % 3],
    drinking: drinking[index % 4],
    visited_country: trips[index % 4],
    sports: sportsOf([1 + (index % 4), 5 + (index % 4)]),
  };
}
