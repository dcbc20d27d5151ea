interface Opened<Media> {
  media: Media[];
  /** There is a microphone, but the member or the system doesn't let the app use it. */
  isBlocked: boolean;
}

/** How browsers and phones name a refusal. */
const refusal = /^(NotAllowed|Security)Error$/;

/**
 * One question to the member for microphone and camera. Where one of them is missing or doesn't work, the other is
 * still worth having.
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
      isBlocked: sound.status === 'rejected' && refusal.test(sound.reason?.name),
    };
  }
}
