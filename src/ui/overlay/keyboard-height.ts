import { type RefObject, useEffect } from 'react';

/** How much of the page the keyboard covers. In some browsers the page gets smaller instead. */
export function keyboardHeight(): number {
  const view = window.visualViewport;
  return view?.scale === 1 ? Math.max(0, Math.round(window.innerHeight - view.height)) : 0;
}

/** Some browsers lay the keyboard over the page: what is seen must fit into the rest. */
export function useKeyboardRoom(surface: RefObject<HTMLElement | null>, isOpen: boolean): void {
  useEffect(() => {
    const view = window.visualViewport;
    if (!isOpen || !view) return;
    const makeRoom = () => surface.current?.style.setProperty('--keyboard', `${keyboardHeight()}px`);
    makeRoom();
    view.addEventListener('resize', makeRoom);
    return () => view.removeEventListener('resize', makeRoom);
  }, [surface, isOpen]);
}
