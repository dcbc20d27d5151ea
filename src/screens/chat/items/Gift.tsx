import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { W } from '../../../components/theme';
import { FileCacheType } from '../../../core/enums';
import type { TextKey } from '../../../i18n/keys';
import { inChinese, translate } from '../../../i18n/translate';
import type { GiftContent } from '../../../models/chat/content';
import { type ChatContentType, ChatGiftStatus } from '../../../models/chat/enums';
import { GiftBoxLevel } from '../../../models/gift';
import { giftStates } from '../../../services/chat/gifts';
import { ChatItemEventComponent, EventSummary } from '../message/ChatItemEventComponent';
import { ChatItemFrame } from '../message/ChatItemFrame';
import type { ItemProps } from '../message/item';

const { Wrapped, Unwrapped, Expired } = ChatGiftStatus;

const boxes = {
  [GiftBoxLevel.Red]: 'gift_box1',
  [GiftBoxLevel.Gold]: 'gift_box2',
  [GiftBoxLevel.Black]: 'gift_box3',
} as const;

const toldGiver: Record<ChatGiftStatus, TextKey> = {
  [Wrapped]: 'waitingWrapped',
  [Unwrapped]: 'unwrapped',
  [Expired]: 'expiredAndHasBack',
};
const toldReceiver: Partial<Record<ChatGiftStatus, TextKey>> = { [Wrapped]: 'wrapped', [Expired]: 'expired' };

/**
 * Returns the text on a gift. The giver reads what is in the box; the receiver reads the credits that the
 * opened gift was worth.
 */
function stateOf({ status, name, name_en, number, image, totalTicket }: GiftContent, own: boolean): string {
  if (own) {
    const state = toldGiver[status!];
    const called = (inChinese() && name) || name_en || 'gift';
    return state ? `${translate(state)}(${called} x ${number ?? 1})` : '';
  }
  if (status === Unwrapped) {
    const opened = translate('unwrapped').trim();
    if (totalTicket) return `${opened} (${translate('lowerCredits2').trim()} +${totalTicket})`;
    return image ? '' : opened; // without value and picture, the text only says "opened"
  }
  const state = toldReceiver[status!];
  return state ? translate(state) : '';
}

export const GiftMessageItem = observer(({ chatMsg, position, on }: ItemProps<ChatContentType.Gift>) => {
  const { content } = chatMsg;
  const own = position === 'right';
  useEffect(() => giftStates.seen(chatMsg), [chatMsg]);
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on} canResend={false}>
      <ChatItemEventComponent onPress={() => on.openGift?.(chatMsg)} footer={translate('corvidaGift')}>
        <EventSummary
          picture={
            content.status === Unwrapped && content.image ? (
              <RemotePicture uri={content.image} cacheType={FileCacheType.Common} style={styles.gift} />
            ) : (
              <Picture name={boxes[content.boxType!] ?? 'gift_box1'} size={65 * W} />
            )
          }
          title={translate(own ? 'giftSender' : 'giftReceiver')}
          tip={stateOf(content, own)}
        />
      </ChatItemEventComponent>
    </ChatItemFrame>
  );
});

const styles = StyleSheet.create({
  gift: { width: 65 * W, height: 65 * W, backgroundColor: 'transparent' },
});
