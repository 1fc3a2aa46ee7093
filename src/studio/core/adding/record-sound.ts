const FORMATS = ['audio/webm;codecs=opus', 'audio/mp4', 'audio/ogg;codecs=opus'];
const ENDINGS: Readonly<Record<string, string>> = { 'audio/mp4': 'm4a', 'audio/ogg': 'ogg' };
/** In milliseconds. */
const LONGEST_RECORDING = 60_000;
const SLICE = 500;

export interface Recording {
  stop(): void;
  /** Resolves when the recording has ended; rejects when it is empty. */
  file: Promise<File>;
}

/** Records the microphone until it is stopped, for at most a minute. Throws if recording can't start. */
export function recordSound(stream: MediaStream): Recording {
  const recorder = new MediaRecorder(stream, { mimeType: FORMATS.find((type) => MediaRecorder.isTypeSupported(type)) });
  const slices: Blob[] = [];
  const stop = () => {
    if (recorder.state !== 'inactive') recorder.stop();
  };
  const file = new Promise<File>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => {
      if (data.size > 0) slices.push(data);
    };
    // What was recorded before an error is kept.
    recorder.onerror = recorder.onstop = () => {
      clearTimeout(timer);
      if (slices.length > 0) resolve(soundFile(slices, recorder.mimeType));
      else reject(new Error('capture-empty'));
    };
  });
  recorder.start(SLICE);
  const timer = setTimeout(stop, LONGEST_RECORDING);
  return { stop, file };
}

function soundFile(slices: readonly Blob[], mimeType: string): File {
  const type = mimeType.split(';')[0] || 'audio/webm';
  return new File([...slices], `Plexa-${Date.now()}.${ENDINGS[type] ?? 'webm'}`, { type });
}
