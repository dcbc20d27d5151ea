import { FileType } from '../../core/enums';
import { translate } from '../../i18n/translate';
import { files } from '../../platform/files';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { chatBaseService } from '../../services/chat/chatBaseService';
import type { ChatStore } from '../../stores/chat/ChatStore';
import { askInChat } from './askInChat';
import type { ChatFooterProps } from './footer/ChatFooter';

const longestVideo = 300_000;

type Sending = Required<
  Pick<ChatFooterProps, 'target' | 'sendText' | 'sendAudioMsg' | 'sendPicture' | 'sendVideo'>
>;

/** The input bar's callbacks that all conversations share. */
export const footerCallbacks = (store: ChatStore, target: string): Sending => ({
  target,
  sendText(text, atUserIdList) {
    if (text.trim())
      return chatBaseService.sendText(store, { text, ...(atUserIdList.length && { atUserIdList }) });
    askInChat({ type: 3, content: translate('sendBlackText'), btnString: translate('onlyOk') });
    return true; // blank text is dropped
  },
  async sendAudioMsg(path, seconds) {
    await chatBaseService.sendAudio(store, path, seconds, target);
    await files.remove(path);
  },
  async sendPicture(path, fileType = FileType.Image, fileId) {
    await chatBaseService.sendImage(store, path, undefined, fileType, fileId, target);
    // Remove the picked file: the message has its own copy by now. Stickers have a URL, and no local file.
    if (fileType === FileType.Image && !/^https?:/i.test(path)) await files.remove(path);
  },
  async sendVideo([video, poster, length]) {
    if (handleVideoCallError()) return; // a call began while the video was being picked
    const duration = Math.min(length, longestVideo);
    await chatBaseService.sendVideo(store, { video, poster, duration, needsCompression: true }, target);
    await files.remove(poster);
  },
});
