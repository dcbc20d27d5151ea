import type { Pages } from '../routes';

interface RankingPages {
  RankTab: { type?: number; showDialog?: boolean };
}
declare module '../../core/ui' {
  interface Routes extends RankingPages {}
}

export default {
  RankTab: {
    load: () => import('./RankTab'),
    dark: true,
    id: ({ type }) => (Number(type) === 1 ? 'fortune' : 'glamour'),
  },
} satisfies Pages<RankingPages>;
