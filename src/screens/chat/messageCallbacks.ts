import { config } from '../../core/config';
import { FileCacheType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { ChatContentType } from '../../models/chat/enums';
import type { ShownChat } from '../../models/chat/timeMarks';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { openHomePage } from '../../services/user/openHomePage';
import { PacketDetail } from '../../services/wallet/PacketDetail';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { confirmInChat } from './askInChat';
import type { ChatKind } from './footer/props';
import type { ChatCallbacks } from './message/ChatCallbacks';
import { fullSizeSource } from './message/sources';
import { messageActions, showActions } from './messageActions';

/** Mentions the sender of a message in the input bar. */
export const mentionIn = (type: ChatKind) => async (chat: ShownChat) => {
  const user = await createStores()
    .userStore.getUser(chat.sender)
    .catch(() => undefined);
  if (user) eventConfig.emitChatIsTipedEvent(type, true, user);
};

/**
 * The message callbacks that all conversations share. `onLook` is called with the picture or video that is
 * opened.
 */
export function messageCallbacks(store: ChatStore, onLook?: (chat: ShownChat) => void): ChatCallbacks {
  return {
    async resendMsg(chat) {
      const confirmed = await confirmInChat('resendMessage', 'areYouSureToResendTheMessage', 'yes', 'no');
      if (confirmed) await chatBaseService.resend(store, chat);
    },

    longPressChatMgs: (chat, node) => showActions(node, chat, messageActions(store, chat)),
    longPressTranslate: (chat, node) =>
      showActions(node, chat, chatBaseUtil.buildTranslateActionList(store, chat)),

    previewImages(chat) {
      eventConfig.emitStopAudioByForeceEvent();
      const pictures = (store.message?.list ?? []).filter(
        (chat) => chat.contentType === ChatContentType.Image,
      );
      const imageArr = pictures.map(({ id, content: { originUrl, originPath, fileType, fileId } }) => ({
        id,
        url: fullSizeSource({ url: originUrl, path: originPath }),
        fileType,
        fileId,
      }));
      const preview = {
        from: 'otherAlbum',
        imageArr,
        index: Math.max(
          0,
          pictures.findIndex(({ id }) => id === chat.id),
        ),
        cacheType: FileCacheType.Common,
        thumbSize: config.imgSize.thumbnail,
        chatStore: store,
      };
      onLook?.(chat);
      ui.openAbove('AlbumPreview', preview);
    },
    previewVideo(chat) {
      if (chat.contentType !== ChatContentType.Video) return;
      eventConfig.emitStopAudioByForeceEvent();
      const { videoUrl, videoPath, posterUrl, posterPath } = chat.content;
      const preview = {
        id: chat.id,
        videoUrl: fullSizeSource({ url: videoUrl, path: videoPath }),
        firstFrameImg: fullSizeSource({ url: posterUrl, path: posterPath }),
        firstFrameImgSize: '',
        chatStore: store,
      };
      onLook?.(chat);
      ui.open('VideoPreviewProgress', preview);
    },

    gotoHomeDetail: openHomePage,
    gotoPartyDetail: (partyId) => ui.open('PartyDetailScreen', { partyId: String(partyId) }),
    gotoPacketDetail: (packetId) => PacketDetail.navigate(packetId),
  };
}
