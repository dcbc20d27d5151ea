/**
 * One question to the member for microphone and camera. Where one of them is missing or doesn't work, the other is
 * still worth having.
 */
export async function openMedia<Media, Look>(
  open: (wanted: { audio?: boolean; video?: Look }) => Promise<Media>,
  video: Look,
): Promise<Media[]> {
  try {
    return [await open({ audio: true, video })];
  } catch {
    const parts = await Promise.allSettled([open({ audio: true }), open({ video })]);
    return parts.flatMap((part) => (part.status === 'fulfilled' ? [part.value] : []));
  }
}
