import { type RefObject, useEffect, useEffectEvent } from 'react';

/** Closes something in a page; returns whether there was anything to close. */
export type BackAction = () => boolean;

/** A ref in which a page stores its back action for its host. */
export type BackActionSlot = RefObject<BackAction | null>;

/** Registers the page's back action while the page has something open. Previews have no slot. */
export function useBackAction(slot: BackActionSlot | undefined, isOpen: boolean, close: BackAction): void {
  const act = useEffectEvent(close);
  useEffect(() => {
    if (!slot || !isOpen) return;
    const own: BackAction = () => act();
    slot.current = own;
    return () => {
      // The next page may have registered its own already.
      if (slot.current === own) slot.current = null;
    };
  }, [slot, isOpen]);
}
