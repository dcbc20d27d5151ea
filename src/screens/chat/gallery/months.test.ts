import { expect, test } from 'vitest';
import { FileType } from '../../../core/enums';
import type { Chat } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';
import { mediaOf, rowsOf } from './months';

const { Image, Video } = ChatContentType;
const at = (month: number, day: number, year = 2027) => new Date(year, month - 1, day, 12).getTime();
const chat = (createTime: number, contentType = Image, content: object = { fileType: FileType.Image }) =>
  ({ id: String(createTime), createTime, contentType, content }) as Chat;

test('each month starts with its name and a new row, and only its last row may be incomplete', () => {
  const january = [1, 2, 3, 4, 5, 6].map((day) => at(1, day));
  const march = [at(3, 1)];
  const newestFirst = [at(1, 9, 2026), ...january, ...march].map((time) => chat(time)).reverse();
  const rows = rowsOf(mediaOf(newestFirst), at(3, 20), 'now');
  expect(
    rows.map((row) => ('month' in row ? row.month : row.media.map(({ createTime }) => createTime))),
  ).toEqual(['2026-01', [at(1, 9, 2026)], '2027-01', january.slice(0, 4), january.slice(4), 'now', march]);
});

test('stickers, animations and videos without a file are left out', () => {
  const shown = [chat(1), chat(2, Video, { videoUrl: 'there' }), chat(3, Video, { videoPath: 'here' })];
  const hidden = [
    chat(4, Image, { fileType: FileType.Gif }),
    chat(5, Image, { fileType: FileType.Image, fileId: 'sticker' }),
    chat(6, Video, { oriVideoPath: 'still to be compressed' }),
  ];
  expect(mediaOf([...hidden, ...shown.toReversed()])).toEqual(shown);
});
