import { useEffect } from 'react';
import { undoLocal } from '../operations/local-undo';
import { useMap } from '../state/map-context';
import { takesKeys } from './use-keys';

/** Ctrl+Z also undoes changes of the map's settings, which the studio's history doesn't contain. */
export function useUndoKey(): void {
  const map = useMap();
  useEffect(() => {
    const answer = (event: KeyboardEvent) => {
      const isUndo =
        (event.ctrlKey || event.metaKey) && !event.shiftKey && !event.altKey && event.key.toLowerCase() === 'z';
      if (!isUndo || !map.store.getState().undoAvailable || !takesKeys(map, event.target as Element)) return;
      event.preventDefault();
      event.stopImmediatePropagation();
      undoLocal(map);
    };
    // In the capture phase, to run before the studio's listener.
    window.addEventListener('keydown', answer, true);
    return () => window.removeEventListener('keydown', answer, true);
  }, [map]);
}
