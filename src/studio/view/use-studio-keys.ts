import { useEffect, useEffectEvent } from 'react';
import { topmostDialog } from '../../ui/overlay/layers';
import type { Studio } from '../core/studio';
import { commandOfKey } from './studio-keys';

/** Questions, the camera and the microphone. In sheets, people change the project, and undo it there, too. */
const CHANGES_NOTHING = '.k-dialog';

/** Listens on the whole page, because no element is focused after a tap on the background. */
export function useStudioKeys({ store, files }: Studio): void {
  const onKey = useEffectEvent((event: KeyboardEvent) => {
    const command = commandOfKey(event);
    const { phase, tasks } = store.getState();
    if (!command || phase !== 'ready') return;
    event.preventDefault();
    if (tasks > 0) return;
    if (command === 'export') void files.exportWorld();
    else if (!topmostDialog()?.matches(CHANGES_NOTHING)) store[command]();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => onKey(event);
    window.addEventListener('keydown', listener);
    return () => window.removeEventListener('keydown', listener);
  }, []);
}
