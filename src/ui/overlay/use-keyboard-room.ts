import { type RefObject, useEffect } from 'react';

/** Some browsers lay the keyboard over the page: what is seen must fit into the rest. */
export function useKeyboardRoom(surface: RefObject<HTMLElement | null>, isOpen: boolean): void {
  useEffect(() => {
    const view = window.visualViewport;
    if (!isOpen || !view) return;
    const makeRoom = () => {
      const covered = view.scale === 1 ? Math.max(0, window.innerHeight - view.height) : 0;
      surface.current?.style.setProperty('--keyboard', `${Math.round(covered)}px`);
    };
    makeRoom();
    view.addEventListener('resize', makeRoom);
    return () => view.removeEventListener('resize', makeRoom);
  }, [surface, isOpen]);
}
