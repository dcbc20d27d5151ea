import { FileCacheType, FileType } from '../../core/enums';
import type { AudioContent } from '../../models/chat/content';
import { player } from '../../platform/player';
import type { Sound } from '../../platform/player/types';
import { fileCache } from '../file/fileCache';

/** Loaded once and then kept with the member's own files; what is still to be uploaded lies on the phone. */
const fileOf = async ({ url, path }: AudioContent, signal: AbortSignal): Promise<string | null> => {
  if (url) return fileCache.cache(url, FileCacheType.User, FileType.Audio, signal);
  return path ? fileCache.wrapPath(path) : null;
};

/** Plays a voice message from its beginning. One that is stopped before its file has come is not loaded any more. */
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
