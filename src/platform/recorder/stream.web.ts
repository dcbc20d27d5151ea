export interface Recording {
  readonly stream: MediaStream;
  stop(): Promise<Blob>;
}

/** Records in the first of these formats that the browser can write; they differ in how many others can play them. */
export function record(stream: MediaStream, formats: string[]): Recording {
  const mimeType = formats.find((format) => MediaRecorder.isTypeSupported(format));
  const recorder = new MediaRecorder(stream, { mimeType });
  const pieces: Blob[] = [];
  recorder.ondataavailable = ({ data }) => pieces.push(data);
  // It also stops by itself, when a microphone is pulled out.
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
