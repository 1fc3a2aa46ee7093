import { type RefObject, useEffect, useId, useState } from 'react';
import { useMediaQuery } from '../../../ui/media-query';
import { useOverlay } from '../../../ui/overlay/use-overlay';

interface StripOptions {
  /** What one works in: a dialog, a form, or the page. */
  front: Element | null;
  /** Opens the strip, and has the focus when it has closed. */
  button: RefObject<HTMLElement | null>;
  disabled: boolean;
}

/** Keeps whether the clock's strip is open, and the step of the history that belongs to it. */
export function useStrip({ front, button, disabled }: StripOptions) {
  const [openedIn, setOpenedIn] = useState<Element | null>(null);
  useEffect(() => {
    if (disabled) setOpenedIn(null);
  }, [disabled]);

  const isOpen = openedIn !== null && !disabled;
  // On a phone dialogs and forms take the whole width. What was open before lies below them, until they're gone.
  const isPhone = useMediaQuery('(max-width: 1023px)');
  const isCovered = isPhone && isOpen && openedIn.isConnected && openedIn !== front;
  const open = () => setOpenedIn(front);
  const close = () => {
    setOpenedIn(null);
    button.current?.focus({ preventScroll: true });
  };
  const layer = useOverlay({
    open: isOpen,
    onClose: close,
    source: `korvo:clock:${useId()}`,
    history: 'korvoClockPanel',
    onReturn: open,
  });
  return { isOpen, isCovered, open, close, layer };
}
