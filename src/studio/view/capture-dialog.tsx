import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { CAPTURE_DIALOG_TEXTS as TEXTS } from '../../content/texts/studio-texts';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { Modal } from '../../ui/overlay/modal';
import type { CaptureRequest } from '../core/adding/capture';
import { type Recording, recordSound } from '../core/adding/record-sound';
import { takePhoto } from '../core/adding/take-photo';

export function CaptureDialog({ device, stream, onDone, onCancel }: CaptureRequest) {
  const { p } = useLocale();
  const [hasFailed, setFailed] = useState(false);
  const onFailed = () => setFailed(true);
  const Device = device === 'camera' ? Camera : Microphone;

  return (
    <div className="k" data-plane="elements" data-tone="dark">
      <Modal open onClose={onCancel} className="k-dialog vx-media-capture" label={p(TEXTS[device])}>
        <header>
          <h2 className="k-h4">{p(TEXTS[device])}</h2>
          <IconButton name="close" label={p(TEXTS.cancel)} onClick={onCancel} />
        </header>
        <Device stream={stream} hasFailed={hasFailed} onDone={onDone} onCancel={onCancel} onFailed={onFailed} />
      </Modal>
    </div>
  );
}

interface DeviceProps extends Pick<CaptureRequest, 'stream' | 'onDone' | 'onCancel'> {
  hasFailed: boolean;
  onFailed(): void;
}

/** Nobody is filmed or recorded while the page is out of sight. */
function useWhenHidden(leave: () => void): void {
  const onVisibility = useEffectEvent(() => {
    if (document.hidden) leave();
  });
  useEffect(() => {
    const follow = () => onVisibility();
    document.addEventListener('visibilitychange', follow);
    return () => document.removeEventListener('visibilitychange', follow);
  }, []);
}

function Camera({ stream, hasFailed, onDone, onCancel, onFailed }: DeviceProps) {
  const { p } = useLocale();
  const video = useRef<HTMLVideoElement>(null);
  useWhenHidden(onCancel);

  useEffect(() => {
    const screen = video.current!;
    // Setting the same stream again would restart it.
    if (screen.srcObject === stream) return;
    screen.srcObject = stream;
    screen.play().catch(onFailed);
  }, [stream, onFailed]);

  const onPhoto = async () => {
    const photo = await takePhoto(video.current!).catch(() => undefined);
    if (photo) onDone(photo);
    else onFailed();
  };

  return (
    <>
      <video ref={video} muted playsInline autoPlay />
      <Foot hasFailed={hasFailed} onPress={onPhoto}>
        {p(TEXTS.record)}
      </Foot>
    </>
  );
}

function Microphone({ stream, hasFailed, onDone, onCancel, onFailed }: DeviceProps) {
  const { p } = useLocale();
  const [recording, setRecording] = useState<Recording>();
  const seconds = useSeconds(recording !== undefined);
  // Phones lock their screen while somebody speaks: what was said until then is kept.
  useWhenHidden(() => (recording ? recording.stop() : onCancel()));

  const onPress = () => {
    if (recording) {
      recording.stop();
      return;
    }
    try {
      const started = recordSound(stream);
      setRecording(started);
      started.file.then(onDone, onFailed).finally(() => setRecording(undefined));
    } catch {
      onFailed();
    }
  };

  return (
    <>
      <p className="vx-microphone-state k-num">{`♪ ${seconds}s`}</p>
      <Foot hasFailed={hasFailed} onPress={onPress}>
        {p(recording ? TEXTS.stop : TEXTS.record)}
      </Foot>
    </>
  );
}

interface FootProps {
  hasFailed: boolean;
  onPress(): void;
  children: ReactNode;
}

function Foot({ hasFailed, onPress, children }: FootProps) {
  const { p } = useLocale();
  return (
    <footer>
      {hasFailed && (
        <p className="k-wrong" role="alert">
          {p(TEXTS.error)}
        </p>
      )}
      <button type="button" className="k-button main" data-autofocus disabled={hasFailed} onClick={onPress}>
        {children}
      </button>
    </footer>
  );
}

function useSeconds(isCounting: boolean): number {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (!isCounting) return;
    const timer = setInterval(() => setSeconds((count) => count + 1), 1000);
    return () => {
      clearInterval(timer);
      setSeconds(0);
    };
  }, [isCounting]);
  return seconds;
}
