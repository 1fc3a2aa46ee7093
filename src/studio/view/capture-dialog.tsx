import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { CAPTURE_DIALOG_TEXTS as TEXTS } from '../../content/texts/studio-texts';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { Modal } from '../../ui/overlay/modal';
import { whileUnsaved } from '../../ui/pending-changes';
import type { CaptureRequest } from '../core/adding/capture';
import { type Recording, recordSound } from '../core/adding/record-sound';
import { takePhoto } from '../core/adding/take-photo';

export const CaptureDialog = (request: CaptureRequest) =>
  request.device === 'camera' ? <Camera {...request} /> : <Microphone {...request} />;

function Camera({ stream, onDone, onCancel }: CaptureRequest) {
  const { p } = useLocale();
  const [hasFailed, setFailed] = useState(false);
  const video = useRef<HTMLVideoElement>(null);

  useEffect(() => {
    const screen = video.current!;
    // Setting the same stream again would restart it.
    if (screen.srcObject === stream) return;
    screen.srcObject = stream;
    screen.play().catch(() => setFailed(true));
  }, [stream]);

  const onPhoto = async () => {
    const photo = await takePhoto(video.current!).catch(() => undefined);
    if (photo) onDone(photo);
    else setFailed(true);
  };

  return (
    <DeviceDialog title={p(TEXTS.camera)} onLeave={onCancel} onCancel={onCancel}>
      <video ref={video} muted playsInline autoPlay />
      <Foot hasFailed={hasFailed} onPress={onPhoto}>
        {p(TEXTS.record)}
      </Foot>
    </DeviceDialog>
  );
}

/** What was said is kept however the dialog is left. Only its cross discards it, and offers it again. */
function Microphone({ stream, onDone, onCancel }: CaptureRequest) {
  const { p } = useLocale();
  const [hasFailed, setFailed] = useState(false);
  const [recording, setRecording] = useState<Recording>();
  const seconds = useSeconds(recording !== undefined);

  const record = () => {
    try {
      const started = recordSound(stream);
      setRecording(started);
      whileUnsaved(started.file)
        .then(onDone, () => setFailed(true))
        .finally(() => setRecording(undefined));
    } catch {
      setFailed(true);
    }
  };

  return (
    <DeviceDialog
      title={p(TEXTS.microphone)}
      onLeave={() => (recording ? recording.stop() : onCancel())}
      onCancel={() => {
        recording?.stop();
        onCancel(recording?.file);
      }}
    >
      <p className="vx-microphone-state k-num">{`♪ ${seconds}s`}</p>
      <Foot hasFailed={hasFailed} onPress={recording ? recording.stop : record}>
        {p(recording ? TEXTS.stop : TEXTS.record)}
      </Foot>
    </DeviceDialog>
  );
}

interface DeviceDialogProps {
  title: string;
  /** By a step back or Escape, and when the page is hidden, as by a phone that locks: nobody is filmed or recorded then. */
  onLeave(): void;
  /** By the cross. */
  onCancel(): void;
  children: ReactNode;
}

function DeviceDialog({ title, onLeave, onCancel, children }: DeviceDialogProps) {
  const { p } = useLocale();
  const leaveWhenHidden = useEffectEvent(() => {
    if (document.hidden) onLeave();
  });
  useEffect(() => {
    const onVisibility = () => leaveWhenHidden();
    document.addEventListener('visibilitychange', onVisibility);
    return () => document.removeEventListener('visibilitychange', onVisibility);
  }, []);

  return (
    <div className="k" data-plane="elements" data-tone="dark">
      <Modal open onClose={onLeave} className="k-dialog vx-media-capture" label={title}>
        <header>
          <h2 className="k-h4">{title}</h2>
          <IconButton name="close" label={p(TEXTS.cancel)} onClick={() => onCancel()} />
        </header>
        {children}
      </Modal>
    </div>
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
