import type { FileType, Flag, ReadStatus, TranslateStatus } from '../../core/enums';
import type { VideoCallCloseType } from '../call/enums';
import type { ClubTaskSubmit, PersonalTaskSubmit } from '../club/ClubTask';
import type { GiftBoxLevel } from '../gift';
import type { Payload } from '../payload';
import type { ChatSystemMsgType } from './ChatSystemMsgType';
import type { ChatContentType, ChatGiftStatus, PacketChatStatus, PackType } from './enums';

/** The path of a file on this phone. Received messages have none. */
type LocalPath = string | null;

export interface TextContent {
  /** The text of the message. "[:name:]" alone stands for one of the app's big emoticons. */
  text?: string;
  realText?: string;
  atUserIdList?: string[];
  translateStatus?: TranslateStatus;
  translateText?: string;
}

export interface ImageContent {
  originPath?: LocalPath;
  thumbnailPath?: LocalPath;
  originUrl?: string;
  thumbnailUrl?: string;
  /** The picture's width in pixels. */
  width?: number;
  height?: number;
  fileType?: FileType;
  /** The sticker's id in the member's collection; missing for an ordinary picture. */
  fileId?: string;
  clubTaskSubmit?: ClubTaskSubmit;
  personalTaskSubmit?: PersonalTaskSubmit;
}

export interface AudioContent {
  path?: LocalPath;
  url?: string;
  /** Seconds. */
  duration?: number;
  readStatus?: ReadStatus;
}

export interface VideoContent {
  videoPath?: LocalPath;
  posterPath?: LocalPath;
  /** The path of the original video, until it has been compressed. */
  oriVideoPath?: LocalPath;
  videoUrl?: string;
  posterUrl?: string;
  /** The width of the video's poster, in pixels. */
  width?: number;
  height?: number;
  /** Milliseconds. */
  duration?: number;
  clubTaskSubmit?: ClubTaskSubmit;
  clubAdventureGameSubmit?: ClubTaskSubmit;
  personalTaskSubmit?: PersonalTaskSubmit;
}

export interface GiftContent {
  /** The gift's id in the catalogue. */
  id?: number | string;
  image?: string;
  number?: number;
  name?: string;
  name_en?: string;
  name_en_complex?: string;
  totalTicket?: number;
  status?: ChatGiftStatus;
  /** The id with which the gift is opened. */
  recordId?: number | string;
  boxType?: GiftBoxLevel;
}

export interface PacketExtraInfo {
  adventure_type?: number;
  punish_num?: number;
}

export interface PacketContent {
  packId?: number | string;
  type?: PackType;
  remark?: string;
  totalMoney?: number;
  totalNumber?: number;
  extraInfo?: PacketExtraInfo;
  money?: number;
  placing?: number;
  questionId?: number | string;
  status?: PacketChatStatus;
}

export interface SystemContent {
  type: ChatSystemMsgType;
  /** The details of the notice. Its fields depend on `type`. */
  data?: Payload;
}

export interface VideoCallCloseContent {
  type: VideoCallCloseType;
  isActive: Flag;
  /** Milliseconds. */
  duration: number;
  /** 1 for a missed call that the member hasn't seen yet. */
  isTip: Flag;
}

type RecallContent = Record<string, never>;

export interface ChatContents {
  [ChatContentType.Text]: TextContent;
  [ChatContentType.Image]: ImageContent;
  [ChatContentType.Audio]: AudioContent;
  [ChatContentType.Video]: VideoContent;
  [ChatContentType.Gift]: GiftContent;
  [ChatContentType.Packet]: PacketContent;
  [ChatContentType.System]: SystemContent;
  [ChatContentType.VideoCallClose]: VideoCallCloseContent;
  [ChatContentType.Recall]: RecallContent;
}
