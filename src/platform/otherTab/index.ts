import type { OtherTab } from './types';

export const otherTab: OtherTab = {
  isOpen: async () => false,
  whenClosed: async () => {},
};
