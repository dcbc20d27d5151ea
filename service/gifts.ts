import { GiftBoxLevel, type GiftItem } from '../src/models/gift';
import type { Backend } from './backend';
import { notFound } from './refusal';

type Row = [name: string, name_en: string, icon: string, value: number];

/** The gifts for sale. `icon` is the name of the gift's picture in the collection of emoji. */
const rows: Row[] = [
  ['玫瑰', 'Rose', 'rose', 1],
  ['咖啡', 'Coffee', 'hot-beverage', 5],
  ['棒棒糖', 'Lollipop', 'lollipop', 10],
  ['蛋糕', 'Cake', 'birthday-cake', 20],
  ['小熊', 'Teddy Bear', 'teddy-bear', 50],
  ['花束', 'Bouquet', 'bouquet', 66],
  ['香槟', 'Champagne', 'bottle-with-popping-cork', 99],
  ['口红', 'Lipstick', 'lipstick', 120],
  ['高跟鞋', 'High Heels', 'high-heeled-shoe', 200],
  ['手袋', 'Handbag', 'handbag', 300],
  ['钻戒', 'Diamond Ring', 'ring', 520],
  ['皇冠', 'Crown', 'crown', 888],
  ['热气球', 'Balloon', 'balloon', 999],
  ['跑车', 'Sports Car', 'racing-car', 1314],
  ['游艇', 'Yacht', 'motor-boat', 3000],
  ['城堡', 'Castle', 'castle', 5200],
  ['火箭', 'Rocket', 'rocket', 9999],
];

export const catalogue = (backend: Backend): GiftItem[] =>
  rows.map(([name, name_en, icon, value], index) => ({
    id: index + 1,
    name,
    name_en,
    name_en_complex: value > 1 ? `a ${name_en.toLowerCase()}` : name_en.toLowerCase(),
    image: backend.address(`/media/icon/${icon}.png`),
    value,
  }));

export function giftItem(backend: Backend, id: unknown): GiftItem {
  const gift = catalogue(backend).find((one) => one.id === Number(id));
  if (!gift) throw notFound('Gift');
  return gift;
}

export const boxFor = (diamonds: number): GiftBoxLevel =>
  diamonds < 100 ? GiftBoxLevel.Red : diamonds < 1000 ? GiftBoxLevel.Gold : GiftBoxLevel.Black;
