import { FileType } from '../../src/core/enums';
import { ChatContentType, ChatType } from '../../src/models/chat';
import { ClubTaskStatus } from '../../src/models/club';
import { submit, taskOn } from '../areas/clubTasks';
import type { Backend, Call } from '../backend';
import { idOf } from './people';

/**
 * Submits today's task in the first club, so that members can like it and the owner can reject it. The club has
 * written the task itself: other clubs' tasks change with the date, and ask for a picture on most days.
 */
export function seedTaskAnswer(backend: Backend): void {
  const [club] = Object.values(backend.state.clubs);
  const author = idOf(9);
  const { id } = taskOn(backend, club, backend.clock.now());
  const content_type = FileType.Video;
  backend.state.clubTasks[id] = { content_type, content: 'Ten seconds of your favourite sound.' };
  const picture = backend.address('/media/photo/club-answer.png');
  const film = backend.address('/media/film/club-answer.mp4');
  const message_no = 'seed-club-answer';
  const content = {
    id: message_no,
    owner: author,
    target: club.id,
    type: ChatType.Club,
    sender: author,
    contentType: ChatContentType.Video,
    content: {
      videoUrl: film,
      posterUrl: picture,
      duration: 3000,
      clubTaskSubmit: { task: { id, content_type }, status: ClubTaskStatus.NoComment },
    },
  };
  const body = { content, task_id: id, message_no, url: film, thumbnail: picture };
  submit({ backend, me: backend.member(author), body, params: {}, query: {} } as Call);
}
