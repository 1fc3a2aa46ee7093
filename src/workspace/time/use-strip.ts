import { type RefObject, useEffect, useId, useState } from 'react';
import { useMediaQuery } from '../../ui/media-query';
import { useOverlay } from '../../ui/overlay/use-overlay';

interface StripOptions {
  /** What the clock lies in: a dialog, or the page. */
  host: Element | null;
  /** Opens the strip, and has the focus when it has closed. */
  button: RefObject<HTMLElement | null>;
  disabled: boolean;
}

/** Keeps whether the clock's strip is open, and the step of the history that belongs to it. */
export function useStrip({ host, button, disabled }: StripOptions) {
  const [openedIn, setOpenedIn] = useState<Element | null>(null);
  useEffect(() => {
    if (disabled) setOpenedIn(null);
  }, [disabled]);

  const isOpen = openedIn !== null && !disabled;
  // On a phone a dialog takes the whole width. What was open before lies below it, until it's gone.
  const isPhone = useMediaQuery('(max-width: 1023px)');
  const isCovered = isPhone && isOpen && openedIn.isConnected && openedIn !== host;
  const open = () => setOpenedIn(host);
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
