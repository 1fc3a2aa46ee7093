import { useEffect } from 'react';
import { undoLocal } from '../operations/local-undo';
import { useMap } from '../state/map-context';
import { takesKeys } from './use-keys';

/** Ctrl+Z takes back what the map offers to take back. The studio's own undo knows nothing of the map's settings. */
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
    // The studio listens on the window, too, and later.
    window.addEventListener('keydown', answer, true);
    return () => window.removeEventListener('keydown', answer, true);
  }, [map]);
}
