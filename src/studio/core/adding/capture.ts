import { createStore } from 'zustand/vanilla';
import { ModelError, refuse } from '../../../base/refuse';
import type { CaptureOutcome } from '../../../ui/tiles-view-props';

export type CaptureDevice = CaptureOutcome['action'];

/** An open camera or microphone for the dialog. Only the first call of a callback counts. */
export interface CaptureRequest {
  device: CaptureDevice;
  stream: MediaStream;
  onDone(file: File): void;
  /** With what was recorded until then. */
  onCancel(recorded?: Promise<File>): void;
}

const WANTED: Readonly<Record<CaptureDevice, MediaStreamConstraints>> = {
  camera: { video: { facingMode: { ideal: 'environment' } }, audio: false },
  microphone: { video: false, audio: true },
};

export type Capture = ReturnType<typeof createCapture>;

/** Takes photos and records sound, one at a time. The device is released when the request ends. */
export function createCapture() {
  const requests = createStore<{ open?: CaptureRequest }>(() => ({}));
  let isTaken = false;

  /**
   * Rejects with "capture-unavailable", "capture-cancelled", or the platform's error when the device was denied.
   * `onDiscarded` gets a recording that was cancelled.
   */
  const record = async (device: CaptureDevice, onDiscarded: (file: File) => void): Promise<File> => {
    // Undefined on pages without a secure connection.
    const devices: MediaDevices | undefined = navigator.mediaDevices;
    if (isTaken || !devices || (device === 'microphone' && !('MediaRecorder' in window))) refuse('capture-unavailable');
    isTaken = true;
    let stream: MediaStream | undefined;
    try {
      const opened = await devices.getUserMedia(WANTED[device]);
      stream = opened;
      return await new Promise<File>((onDone, reject) => {
        const onCancel: CaptureRequest['onCancel'] = (recorded) => {
          recorded?.then(onDiscarded, () => {});
          reject(new ModelError('capture-cancelled'));
        };
        requests.setState({ open: { device, stream: opened, onDone, onCancel } });
      });
    } finally {
      for (const track of stream?.getTracks() ?? []) track.stop();
      requests.setState({ open: undefined });
      isTaken = false;
    }
  };

  return { requests, record };
}
