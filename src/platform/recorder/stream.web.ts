export interface Recording {
  readonly stream: MediaStream;
  stop(): Promise<Blob>;
}

/** Records a stream. Without `mimeType`, the browser chooses the format. */
export function record(stream: MediaStream, mimeType?: string): Recording {
  const recorder = new MediaRecorder(stream, { mimeType });
  const pieces: Blob[] = [];
  recorder.ondataavailable = ({ data }) => pieces.push(data);
  // The recorder also stops by itself, when the microphone is unplugged.
  const whole = new Promise<Blob>((resolve) => {
    recorder.onstop = () => resolve(new Blob(pieces, { type: recorder.mimeType.split(';')[0] }));
  });
  recorder.start();
  return {
    stream,
    stop() {
      if (recorder.state !== 'inactive') recorder.stop();
      return whole;
    },
  };
}
