import './clubNotices';
import './partyNotices';
import './privateNotices';
import './worldNotices';

export { noticeText, worldNoticeText } from './noticeTexts';
