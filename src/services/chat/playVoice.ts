import { FileCacheType, FileType } from '../../core/enums';
import type { AudioContent } from '../../models/chat/content';
import { player } from '../../platform/player';
import type { Sound } from '../../platform/player/types';
import { fileCache } from '../file/fileCache';

/** Loaded once and then kept with the member's own files; what is still to be uploaded lies on the phone. */
const fileOf = async ({ url, path }: AudioContent): Promise<string | null> =>
  url ? fileCache.cache(url, FileCacheType.User, FileType.Audio) : path ? fileCache.wrapPath(path) : null;

/** Plays a voice message from its beginning. One that is stopped before its file has come is never heard. */
export function playVoice(content: AudioContent): Sound {
  let sound: Sound | undefined;
  let isStopped = false;
  const play = async () => {
    const path = await fileOf(content).catch(() => null);
    if (!path || isStopped) return false;
    sound = player.play(path);
    return sound.ended;
  };
  return {
    ended: play(),
    stop() {
      isStopped = true;
      sound?.stop();
    },
  };
}
