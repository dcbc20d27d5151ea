import { FileCacheType, FileType } from '../../core/enums';
import type { AudioContent } from '../../models/chat/content';
import { player } from '../../platform/player';
import type { Sound } from '../../platform/player/types';
import { fileCache } from '../file/fileCache';

/** The local sound file: downloaded once, or the recording if it isn't uploaded yet. */
const fileOf = async ({ url, path }: AudioContent, signal: AbortSignal): Promise<string | null> => {
  if (url) return fileCache.cache(url, FileCacheType.User, FileType.Audio, signal);
  return path ? fileCache.wrapPath(path) : null;
};

/** Plays a voice message from its beginning. `stop` also ends its download. */
export function playVoice(content: AudioContent): Sound {
  let sound: Sound | undefined;
  const stopped = new AbortController();
  const play = async () => {
    const path = await fileOf(content, stopped.signal).catch(() => null);
    if (!path || stopped.signal.aborted) return false;
    sound = player.play(path);
    return sound.ended;
  };
  return {
    ended: play(),
    stop() {
      stopped.abort();
      sound?.stop();
    },
  };
}
