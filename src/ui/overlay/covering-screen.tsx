import { type CSSProperties, type ReactNode, useRef } from 'react';
import { createPortal } from 'react-dom';
import type { Plane } from '../../content/vocabulary/planes';
import { screenHost } from '../screen-host';
import { InsideOverlay, type OverlayOptions, useOverlay } from './use-overlay';

interface CoveringScreenProps extends Pick<OverlayOptions, 'onClose' | 'source'> {
  plane: Plane;
  className: string;
  label?: string;
  children: ReactNode;
}

/** Covers a page of the workspace, below its clock. The page itself keeps the entry in the history. */
export function CoveringScreen({ plane, className, label, onClose, source, children }: CoveringScreenProps) {
  const surface = useRef<HTMLDivElement>(null);
  const layer = useOverlay({ open: true, onClose, source, history: false, surface });
  const host = screenHost();
  // The page of a work may have a colour of its own, which the tone already belongs to.
  const hasOwnPaper = host.dataset.paper === 'own' && host.dataset.workspaceLevel === plane;
  return createPortal(
    <div
      ref={surface}
      className={`k k-cover ${className}`}
      role="dialog"
      aria-modal="true"
      aria-label={label}
      data-plane={plane}
      data-tone={host.getAttribute(`data-${plane}-tone`) ?? undefined}
      data-paper={hasOwnPaper ? 'own' : undefined}
      style={hasOwnPaper ? ({ '--paper': host.style.getPropertyValue('--paper') } as CSSProperties) : undefined}
    >
      <InsideOverlay layer={layer}>{children}</InsideOverlay>
    </div>,
    host,
  );
}
