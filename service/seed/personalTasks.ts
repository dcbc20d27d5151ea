import { FileType, Flag } from '../../src/core/enums';
import { peopleFor } from '../../src/models/personalTask';
import type { Backend } from '../backend';
import { idOf } from './people';

const tasks: [owner: number, context: string, kind: FileType.Image | FileType.Video, reward: number][] = [
  [1, 'Show me the most beautiful staircase you know.', FileType.Image, 100],
  [1, 'Ten seconds of rain on a window.', FileType.Video, 200],
  [4, '你见过的最高的地方', FileType.Image, 150],
  [7, 'Your best noodle soup.', FileType.Image, 80],
  [13, 'A toast to somebody absent.', FileType.Video, 300],
  [16, '画一座你想住的房子', FileType.Image, 100],
  [22, '用五秒钟说明今天的心情', FileType.Video, 200],
  [37, 'A picture that hangs a little crooked.', FileType.Image, 500],
];

/** The first task has two submissions: one was rewarded, one waits for the owner's answer. */
export function seedPersonalTasks({ state, store, clock }: Backend): void {
  for (const [owner, context, content_type, reward] of tasks) {
    const task = String(store.newId());
    state.personalTasks[task] = {
      id: task,
      context,
      content_type,
      reward,
      owner: idOf(owner),
      shot: Flag.no,
      num: peopleFor(reward),
      submissions: [],
    };
  }
  const [first] = Object.values(state.personalTasks);
  for (const [place, like_flag, age] of [
    [20, 1, 90_000],
    [14, 0, 8_000],
  ]) {
    const [user, file] = [idOf(place), `proof-${place}`];
    state.files[file] = {
      id: file,
      owner: user,
      type: FileType.Image,
      name: '',
      signature: '',
      arrived: true,
      drawn: `/media/photo/${file}.png`,
      width: 900,
      height: 1200,
    };
    const { context, reward } = first;
    first.submissions.push({
      id: String(store.newId()),
      user,
      file,
      context,
      reward,
      created_at: clock.seconds() - age,
      like_flag,
    });
  }
}
