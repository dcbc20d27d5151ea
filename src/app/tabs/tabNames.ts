import type { MainTab } from '../../core/navigation';
import type { TextKey } from '../../i18n/keys';

/** What a screen reader calls the tabs: they show pictures only. */
export const tabNames: Record<MainTab, TextKey> = {
  Home: 'homeTab',
  Messages: 'myMessage',
  Club: 'club',
  Discover: 'discover',
  Profile: 'filingProfile',
};
