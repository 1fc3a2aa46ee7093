import { useStore } from 'zustand';
import { lazyScreen } from '../../ui/lazy-screen';
import type { Capture } from '../core/adding/capture';

const CaptureDialog = lazyScreen(() => import('./capture-dialog').then((module) => module.CaptureDialog));

/** The dialog for an open camera or microphone. */
export function OpenCapture({ requests }: Pick<Capture, 'requests'>) {
  const request = useStore(requests, ({ open }) => open);
  return request && <CaptureDialog {...request} />;
}
