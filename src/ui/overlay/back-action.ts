import { type RefObject, useEffect, useEffectEvent } from 'react';

/** Closes something in a page; answers whether there was anything. */
export type BackAction = () => boolean;

/** Where the host of a page looks for its back action. */
export type BackActionSlot = RefObject<BackAction | null>;

/** Lends the host the page's back action while the page has something open. Previews have no slot. */
export function useBackAction(slot: BackActionSlot | undefined, isOpen: boolean, close: BackAction): void {
  const act = useEffectEvent(close);
  useEffect(() => {
    if (!slot || !isOpen) return;
    const own: BackAction = () => act();
    slot.current = own;
    return () => {
      // The next page may have put its own there already.
      if (slot.current === own) slot.current = null;
    };
  }, [slot, isOpen]);
}
