import { CouponTypeEnum } from '../../src/models/lifestyle';

export const tabs = [
  { id: 1, name: '餐厅' },
  { id: 2, name: '酒吧' },
  { id: 3, name: '出行' },
  { id: 4, name: '艺术' },
];

export interface Place {
  id: string;
  tab: number;
  /** The name of the place's icon. */
  logo: string;
  name: string;
  address: string;
  tag: string;
  perks: string[];
  about: string;
  /** The price of a visit for each person, in yuan; 0 if it is free. */
  money: number;
  /** Whether the full price is paid with the reservation. */
  buy: boolean;
  coupon?: CouponTypeEnum;
}

type Row = [
  tab: number,
  logo: string,
  name: string,
  address: string,
  tag: string,
  perk: string,
  money: number,
  about: string,
  coupon?: CouponTypeEnum,
];

const rows: Row[] = [
  [
    1,
    'fork-and-knife-with-plate',
    '云栖江景餐厅',
    '上海市黄浦区中山东一路18号',
    '江景',
    '赠送前菜',
    100,
    '临江的长窗，时令的菜单，每晚只留二十个座位。',
  ],
  [
    1,
    'sushi',
    '松风日料',
    '北京市朝阳区东三环中路9号',
    '板前',
    '免服务费',
    0,
    '主厨在您面前完成每一贯寿司。',
  ],
  [
    1,
    'teacup-without-handle',
    '白石庄园',
    '杭州市西湖区龙井路33号',
    '',
    '赠送甜品',
    50,
    '茶园里的午后，适合慢慢聊天。',
  ],
  [
    2,
    'tumbler-glass',
    '黑羽威士忌吧',
    '上海市徐汇区武康路107号',
    '新店',
    '首杯免费',
    0,
    '三百支单一麦芽，灯光很低，音乐也很低。',
  ],
  [2, 'saxophone', '月下爵士', '深圳市南山区海德三道5号', '现场', '预留前排', 88, '每晚九点，现场四重奏。'],
  [
    3,
    'airplane-departure',
    '机场贵宾通道',
    '全国主要机场',
    '快速',
    '专人陪同',
    299,
    '从下车到登机口，有人为您打理一切。',
    CouponTypeEnum.AirportVVip,
  ],
  [
    3,
    'sailboat',
    '湾区游艇',
    '深圳市大鹏新区浪骑码头',
    '',
    '赠送香槟',
    500,
    '日落前出海，两小时后回到码头。',
  ],
  [4, 'framed-picture', '北岸美术馆', '上海市虹口区北外滩1号', '夜场', '免排队', 60, '会员专场，闭馆之后。'],
  [
    4,
    'performing-arts',
    '小剧场之夜',
    '北京市东城区鼓楼东大街77号',
    '',
    '最佳座位',
    120,
    '离演员只有三步的距离。',
  ],
];

export const places: Place[] = rows.map(
  ([tab, logo, name, address, tag, perk, money, about, coupon], index) => ({
    id: String(index + 1),
    tab,
    logo,
    name,
    address,
    tag,
    money,
    about,
    perks: [perk],
    buy: tab === 4,
    coupon,
  }),
);
