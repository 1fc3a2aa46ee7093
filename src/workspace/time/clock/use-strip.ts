import { type RefObject, useEffect, useId, useState } from 'react';
import { useMediaQuery } from '../../../ui/media-query';
import { useOverlay } from '../../../ui/overlay/use-overlay';

interface StripOptions {
  /** The topmost surface: a dialog, a form, or the page. */
  front: Element | null;
  /** The button that opens the strip. It gets the focus when the strip closes. */
  button: RefObject<HTMLElement | null>;
  disabled: boolean;
}

/** The open state of the clock's strip, with its history entry. */
export function useStrip({ front, button, disabled }: StripOptions) {
  const [openedIn, setOpenedIn] = useState<Element | null>(null);
  useEffect(() => {
    if (disabled) setOpenedIn(null);
  }, [disabled]);

  const isOpen = openedIn !== null && !disabled;
  // On phones dialogs and forms take the whole width, so a strip that was opened before is hidden until they close.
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
