/**
 * The look of the app: black and white pages, gold where something can be done. Sizes are those of a page 375
 * points wide, times `W`. Every colour and type size comes from here.
 */
import { PixelRatio, StyleSheet } from 'react-native';
import { device } from '../platform/device';
import { scrollBarWidth, windowSize } from '../platform/window';
import { designPoint } from '../platform/window/designPoint';

const { width: windowWidth, height: windowHeight } = windowSize();
/** The size of one design point in this window. */
export const W = designPoint;
export const H = windowHeight / 812;

const isIos = device.facts().platform === 'ios';
const scrollBar = scrollBarWidth();
const tall = windowHeight / windowWidth > 2;

export const colors = {
  gold: '#CFA948',
  goldLight: '#ECC752',
  goldDark: '#B18B3E',
  /** Gold words on white paper: dark enough to be read. */
  goldInk: '#8A6A1F',
  /** Words on shining gold. */
  onGold: '#413001',
  /** The golden background of white text, and a darker gold for its shaded part. */
  goldFill: '#96701D',
  goldShade: '#7A5212',
  /** Four colours for gold buttons that can't be pressed yet: on white and on black, each with its words. */
  goldPale: '#EFE6D2',
  onGoldPale: '#7A5E1F',
  goldDim: '#40361B',
  onGoldDim: '#BFA868',

  /** The colours of white pages, down to `softWords`. `card` is for groups of rows and for fields. */
  page: '#FFFFFF',
  card: '#F8F6F1',
  line: '#E6E2DA',
  words: '#1F1C18',
  softWords: '#6E6A63',

  /** The colours of dark pages and of what lies on photos, down to `nightSoftWords`. */
  night: '#000000',
  nightCard: '#161513',
  nightGlow: '#3A2E14',
  nightField: '#2A2824',
  nightLine: '#3A3732',
  nightWords: '#FFFFFF',
  nightSoftWords: '#BDB8AE',

  /** Where something still loads: this veil is light on white, and dark on black. */
  awaited: 'rgba(140,130,115,0.25)',
  /** Words that can be read on white as well as on black. */
  quiet: '#78756F',
  /** What is switched off or not chosen. */
  off: '#CFCABF',

  danger: '#DE2F48',
  success: '#3F8F5F',
} as const;

/** The three colours of every golden gradient, from the top left to the bottom right. */
export const goldShine = [colors.goldLight, colors.gold, colors.goldDark] as const;

/** For a gradient from the left to the right. */
export const sideways = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } } as const;

export const type = {
  title: 18 * W,
  body: 15 * W,
  small: 13 * W,
  /** `fine` and `tiny` have a minimum, so that they stay readable on small phones. */
  fine: Math.max(11, 12 * W),
  tiny: Math.max(11, 11 * W),
} as const;

/** The side margin of most pages. Sign-in, registration and similar pages have `wideEdge`. */
export const edge = 16 * W;
export const wideEdge = 30 * W;

/**
 * The thinnest line: one pixel of the screen. React Native's own is two or three in a browser. It is for borders:
 * a view of this height gets pale between two pixels.
 */
export const hairline = 1 / PixelRatio.get();

/** The least size of what can be touched, in points, however small it is drawn. */
export const touch = 44;

const Constants = {
  windowWidth,
  windowHeight,
  /** What a computer's scroll bar takes of the window's width: what lies over a list stays clear of it. */
  scrollBar,
  /**
   * The height of the tab bar where pages end above it: on a computer, it would cover the end of their scroll
   * bars. 0 on phones, whose pages go on under the tab bar.
   */
  tabsBelow: scrollBar && 50 * W,
  /** The width of what a page scrolls. */
  scrolledWidth: windowWidth - scrollBar,
  W,
  H,
  isIos,
  isAndroid: !isIos,
  isIphoneX: isIos && tall,
  isAndroidLong: !isIos && tall,
};

export const adaptBy375W = (points: number): number => points * W;
const adaptBy812H = (points: number): number => points * H;

/** What most styles begin with: `line: { ...row, gap: 8 * W }`. */
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const lineBelow = { borderBottomWidth: hairline, borderBottomColor: colors.line } as const;
export const lineAbove = { borderTopWidth: hairline, borderTopColor: colors.line } as const;
/** Over the whole width of the parent, at its `top` or `bottom`. */
export const across = { position: 'absolute', left: 0, right: 0 } as const;
/**
 * At the foot of a page, over its list. On a computer, it would cover the end of the scroll bar: there, the list
 * ends above it.
 */
export const atFoot = scrollBar ? {} : ({ ...across, bottom: 0 } as const);
/**
 * Covers the parent, which must clip it, and a point more: the parent's edge may lie between two pixels, where
 * what is below would show as a line.
 */
export const covering = { ...StyleSheet.absoluteFill, margin: -1 } as const;
export const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

/** Every main button: 48 high with round ends, higher only where its words need two lines. */
const buttonHeight = Math.max(touch, 48 * W);
const button = {
  minWidth: 72 * W,
  minHeight: buttonHeight,
  borderRadius: buttonHeight / 2,
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: 12 * W,
} as const;
const buttonText = {
  fontSize: 17 * W,
  lineHeight: Math.round(21 * W),
  fontWeight: '700',
  textAlign: 'center',
} as const;

const Shared = StyleSheet.create({
  button,
  text: buttonText,
  btnDisabled: { opacity: 0.4 },
  headTitle: { fontSize: type.title, fontWeight: '700', color: colors.words },
  accountItem: { ...row, ...lineBelow, minHeight: 56 * W },
  accountMidText: { flex: 1, fontSize: 16 * W, color: colors.words },
  item: { ...row, minHeight: 60 * W, paddingHorizontal: 16 * W },
  diamondsWrap: { ...row, justifyContent: 'center' },
  tipBadge: { ...circle(10), borderWidth: 1, borderColor: colors.nightWords, backgroundColor: colors.danger },
});

export const Style = { Constants, Shared, adaptBy375W, adaptBy812H };
