interface Opened<Media> {
  media: Media[];
  /** True if the app isn't allowed to use the microphone. */
  isBlocked: boolean;
}

/** Whether there is a camera or microphone, but the member or the system doesn't let the app use it. */
export const isRefusal = (failure: unknown): boolean =>
  /^(NotAllowed|Security)Error$/.test((failure as Error | undefined)?.name ?? '');

/**
 * Opens microphone and camera together, so that the member is asked once. If that fails, each is opened on
 * its own: a call works with one of them.
 */
export async function openMedia<Media, Look>(
  open: (wanted: { audio?: boolean; video?: Look }) => Promise<Media>,
  video: Look,
): Promise<Opened<Media>> {
  try {
    return { media: [await open({ audio: true, video })], isBlocked: false };
  } catch {
    const parts = await Promise.allSettled([open({ audio: true }), open({ video })]);
    const [sound] = parts;
    return {
      media: parts.flatMap((part) => (part.status === 'fulfilled' ? [part.value] : [])),
      isBlocked: sound.status === 'rejected' && isRefusal(sound.reason),
    };
  }
}
