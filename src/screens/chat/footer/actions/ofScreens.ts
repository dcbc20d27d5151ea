import { createStores } from '../../../../core/registry';
import { GiftDot } from '../../../../stores/shell/RedDotStore';
import type { MoreAction } from '../more/action';

/** Actions of the "+" panel that the chat screens carry out through their callbacks. */
const actions: MoreAction[] = [
  {
    chats: ['private'],
    order: 20,
    icon: 'icon_footer_video_black',
    label: 'realTimeVideo',
    run: ({ sendWebRtc }) => sendWebRtc,
  },
  {
    chats: ['private'],
    order: 40,
    icon: 'icon_footer_gift_black',
    label: 'gift',
    run: ({ selectGift }) =>
      selectGift &&
      (() => {
        selectGift();
        createStores().redDotStore.setGiftBubble(GiftDot.Both, false);
      }),
    isNew: () => createStores().redDotStore.giftBubble.chatFooterSendGiftItemShow,
  },
  {
    chats: ['club', 'party', 'world'],
    order: 50,
    icon: 'icon_footer_packet_black',
    label: 'redPacket',
    run: ({ sendPacket }) => sendPacket,
  },
  {
    chats: ['club'],
    order: 60,
    icon: 'icon_footer_risk_game_black',
    label: 'riskGame',
    run: ({ clickBJC }) => clickBJC,
    untriedKey: 'hasClubRiskGameTip_',
    hintIcon: 'adventure_icon_mask',
  },
  {
    chats: ['club'],
    order: 70,
    icon: 'icon_footer_party',
    label: 'createPartyTitle',
    run: ({ showSendParty, sendParty }) => (showSendParty ? sendParty : undefined),
  },
  {
    chats: ['world'],
    order: 80,
    icon: 'worldQuestionLogo',
    label: 'matchGame',
    run: ({ worldQuestion }) => worldQuestion,
    untriedKey: 'hasNewTipWorldQuestion_',
  },
];

export default actions;
