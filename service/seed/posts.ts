import { FileType } from '../../src/core/enums';
import { WorldWallStatusEnum } from '../../src/models/worldWall';
import type { Backend } from '../backend';
import { sceneHeight, sceneWidth } from '../pictures/scene';
import type { Comment, PostFile } from '../records';
import { idOf } from './people';

/** Author, text, how many pictures (-1: a short film). */
const posts: [author: number, text: string, pictures: number][] = [
  [2, '新的灯终于到了，整个客厅都安静下来。', 3],
  [3, 'Dress rehearsal. My bow hand is shaking and I love it.', 1],
  [5, 'Seventeen croissants later, the lamination holds.', 2],
  [6, '今天画了一只不想上班的猫。', 1],
  [7, 'Twelve hours in theatre, one perfect bowl of noodles.', 0],
  [9, 'Blue hour over the river, no filter, cold fingers.', 4],
  [12, '排练到凌晨，脚底板说它要辞职。', -1],
  [14, '海水今天是薄荷色的。', 3],
  [15, 'If you can hear your thoughts, you are doing it right.', 1],
  [17, 'Opened the kiln. Two survivors, one masterpiece.', 2],
  [18, '昨晚有人打电话进来，只说了一句晚安。', 0],
  [20, '明前的茶，等懂的人。', 2],
  [21, 'Shanghai in four looks. Guess which one was for the airport.', 4],
  [22, '在海拔四千米等日出。', -1],
  [24, '今天的客人把整桶向日葵都买走了，说要送给自己。', 3],
  [25, 'Cruising altitude office.', 1],
  [27, 'Warm-up at nine, curtain at eight, soup in between.', 1],
  [28, '新豆子，柑橘和红糖，来两杯。', 2],
  [31, 'Trust me, the fish is better on Tuesday.', 2],
  [33, 'Patient of the day: a goose with opinions.', 1],
  [35, 'Force five, clear sky, no excuses.', -1],
  [37, 'Hanging day. Left a bit. No, your other left.', 1],
  [42, '第三稿，主角终于学会了说不。', 0],
  [1, 'Found the original tiles under three layers of regret.', 3],
];

const answers = ['So beautiful!', '太好看了', 'Save one for me.', '下次带上我', 'Where is this?', '羡慕了'];

/** Comments that the first member can read: members see only comments from and to themselves. */
const talk = (backend: Backend, author: string, created_at: number): Comment[] => [
  {
    id: String(backend.store.newId()),
    user: idOf(1),
    context: 'I would love to see that one day.',
    created_at: created_at + 2000,
  },
  {
    id: String(backend.store.newId()),
    user: author,
    informed: idOf(1),
    context: '随时欢迎，来之前告诉我一声。',
    created_at: created_at + 2600,
  },
];

const filesOf = (seed: string, pictures: number): PostFile[] => {
  const size = { width: sceneWidth, height: sceneHeight };
  if (pictures < 0)
    return [
      {
        type: FileType.Video,
        path: `/media/film/${seed}.mp4`,
        poster: `/media/film/${seed}.png`,
        duration: 3000,
        sort: 0,
        ...size,
      },
    ];
  return Array.from({ length: pictures }, (_, sort) => ({
    type: FileType.Image,
    path: `/media/photo/${seed}-${sort}.png`,
    sort,
    ...size,
  }));
};

export function seedPosts(backend: Backend): void {
  const now = backend.clock.seconds();
  posts.forEach(([author, context, pictures], index) => {
    const id = String(backend.store.newId());
    const created_at = now - (posts.length - index) * 9_000;
    const files = filesOf(`post${index}`, pictures);
    backend.state.posts[id] = {
      id,
      user: idOf(author),
      status: WorldWallStatusEnum.Pass,
      context,
      city: index % 3 ? '上海市' : null,
      location: null,
      created_at,
      file_num: files.length,
      files,
      likes: Object.fromEntries(
        Array.from({ length: index % 5 }, (_, like) => [idOf(3 + ((index * 3 + like * 5) % 34)), 1 + like]),
      ),
      comments: [
        ...Array.from({ length: 1 + (index % 3) }, (_, place) => ({
          id: String(backend.store.newId()),
          user: idOf(2 + ((index * 7 + place * 11) % 35)),
          context: answers[(index + place) % answers.length],
          created_at: created_at + 600 * (place + 1),
        })),
        ...(index % 3 === 1 && author !== 1 ? talk(backend, idOf(author), created_at) : []),
      ],
    };
  });

  // Everybody has an album.
  for (const id of Object.keys(backend.state.members))
    backend.state.albums[id] = Array.from({ length: 2 + (Number(id) % 4) }, (_, index) => {
      const file = `album-${id}-${index}`;
      backend.state.files[file] = {
        id: file,
        owner: id,
        type: FileType.Image,
        name: '',
        drawn: `/media/photo/${file}.png`,
        signature: '',
        arrived: true,
      };
      return file;
    });
}
