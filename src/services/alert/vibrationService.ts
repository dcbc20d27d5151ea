import { config } from '../../core/config';
import { isYes } from '../../core/enums';
import { monotonicNow } from '../../core/monotonicNow';
import { createStores } from '../../core/registry';
import { ownId } from '../../core/session';
import { type Chat, ChatContentType } from '../../models/chat';
import { device } from '../../platform/device';
import { permissions } from '../../platform/permissions';
import { vibration } from '../../platform/vibration';
import { getParty } from '../chat/getParty';
import { getFriend } from '../user/friendList';

/** Whether messages of this friend, club or party may make the phone vibrate. */
type Audible = (target: string) => boolean;

const friend: Audible = (target) => {
  const known = getFriend(target);
  return known !== undefined && !isYes(known.flag_mask);
};
const club: Audible = (target) => {
  const known = createStores().selfStore.allClubList.find(({ id }) => String(id) === target);
  return known !== undefined && !isYes(known.flag_disturb);
};
const party: Audible = (target) => {
  const known = getParty(target);
  return known !== undefined && !isYes(known.flag_no_disturb);
};

/** Makes the phone vibrate when somebody writes: only at intervals, and not for muted conversations. */
class VibrationService {
  private last = Number.NEGATIVE_INFINITY;

  privateChatRequest = (chats: Chat[]) => this.consider(chats, friend);
  clubChatRequest = (chats: Chat[]) => this.consider(chats, club);
  partyChatRequest = (chats: Chat[]) => this.consider(chats, party);

  private consider([chat, ...others]: Chat[], audible: Audible): void {
    const self = ownId();
    if (!chat || !self || chat.sender === self) return;
    if (!others.length && chat.contentType === ChatContentType.Recall) return;
    if (audible(chat.target)) this.request().catch(() => {});
  }

  /** Whether the app vibrates for messages. On Android, the system's notification makes a sound instead. */
  async isNotifyOpen(): Promise<boolean> {
    return device.facts().platform === 'ios' && (await permissions.check('notification')) === 'granted';
  }

  async request(): Promise<void> {
    if (!(await this.isNotifyOpen())) return;
    const now = monotonicNow();
    if (now - this.last < config.vibration.interval) return;
    this.last = now;
    vibration.vibrate(config.vibration.duration);
  }
}

export const vibrationService = new VibrationService();
