import { FileType } from '../../src/core/enums';
import { ChatContentType, ChatType } from '../../src/models/chat';
import { ClubTaskStatus } from '../../src/models/club';
import { submit, taskOn } from '../areas/clubTasks';
import type { Backend, Call } from '../backend';
import { tellMembers } from '../chat/club';
import { dayOf } from '../clubs';
import type { Club } from '../records';
import { idOf } from './people';

/** What was said in the first clubs, by their place among the seeded ones. */
const talks: [club: number, lines: [author: number, text: string][]][] = [
  [
    0,
    [
      [3, 'The roof of number 12 is finally dry.'],
      [2, '太好了！周六我带相机去。'],
      [12, 'Does anybody have a spare key for the attic?'],
      [5, 'Under the blue flowerpot. You did not hear it from me.'],
      [9, 'I will bring the old floor plans.'],
    ],
  ],
  [
    1,
    [
      [4, '这周六走九溪，早上七点集合。'],
      [6, '带伞吗？'],
      [10, 'Count me in, I have two spare bottles.'],
    ],
  ],
  [2, [[15, 'Tonight: noodles, loudly.']]],
];

export function seedClubTalk(backend: Backend): void {
  const clubs = Object.values(backend.state.clubs);
  for (const [place, lines] of talks)
    lines.forEach(([author, text], index) => {
      const at = backend.clock.now() - (lines.length - index) * 7 * 60_000;
      const msg = { id: `seed-club-${place}-${index}`, msg_type: 1, msg: { text }, send_time: at };
      tellMembers(backend, clubs[place], backend.member(idOf(author)), msg, at);
    });
  answerTask(backend, clubs[0], idOf(9));
}

/** Somebody has done today's task already: the others can like it, and who leads the club can send it back. */
function answerTask(backend: Backend, club: Club, author: string): void {
  const { id, content_type } = taskOn(backend, club, dayOf(backend.clock.now()));
  const isFilm = content_type === FileType.Video;
  const picture = backend.address('/media/photo/club-answer.png');
  const film = backend.address('/media/film/club-answer.mp4');
  const message_no = 'seed-club-answer';
  const content = {
    id: message_no,
    owner: author,
    target: club.id,
    type: ChatType.Club,
    sender: author,
    contentType: isFilm ? ChatContentType.Video : ChatContentType.Image,
    content: {
      ...(isFilm
        ? { videoUrl: film, posterUrl: picture, duration: 3000 }
        : { originUrl: picture, thumbnailUrl: picture, fileType: FileType.Image }),
      clubTaskSubmit: { task: { id, content_type }, status: ClubTaskStatus.NoComment },
    },
  };
  const body = {
    content,
    task_id: id,
    message_no,
    url: isFilm ? film : picture,
    thumbnail: isFilm && picture,
  };
  submit({ backend, me: backend.member(author), body, params: {}, query: {} } as Call);
}
