import { createContext, type ReactNode, useContext } from 'react';
import { createPortal } from 'react-dom';

export const FooterPlace = createContext<HTMLElement | null>(null);

/** What stays in sight at the foot of the open panel while its body scrolls. */
export function PanelFooter({ children }: { children: ReactNode }) {
  const footer = useContext(FooterPlace);
  return footer && createPortal(children, footer);
}
