import { type KeyboardEvent, type ReactNode, useEffect, useRef } from 'react';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { InsideOverlay, useOverlay } from '../../ui/overlay/use-overlay';
import { usePull } from '../../ui/overlay/use-pull';
import { closePanel, leavePanel } from '../canvas/commands/panels';
import { useCanvas } from '../canvas/use-canvas';

interface PanelSheetProps {
  title: string;
  className?: string;
  footer?: ReactNode;
  children: ReactNode;
}

/** Sliders and colour fields aren't a good place to begin. */
const FIRST = 'select, button, input:not([type="range"], [type="color"])';

/** A panel beside or below the board, which stays usable. */
export function PanelSheet({ title, className = '', footer, children }: PanelSheetProps) {
  const canvas = useCanvas();
  const { t } = useLocale();
  const body = useRef<HTMLDivElement>(null);
  const close = () => closePanel(canvas);
  const layer = useOverlay({ open: true, onClose: close, source: 'korvo:canvas-panel', inPage: true, ownEscape: true });

  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      const wanted = body.current?.querySelector<HTMLElement>('[data-autofocus]');
      const first = wanted ?? body.current?.querySelector<HTMLElement>(FIRST);
      first?.focus({ preventScroll: true });
      if (wanted instanceof HTMLInputElement) wanted.select();
    });
    return () => cancelAnimationFrame(frame);
  }, []);

  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.stopPropagation();
    leavePanel(canvas);
  };

  return (
    <aside
      ref={(element) => {
        canvas.parts.panel = element ?? undefined;
      }}
      id="vx-studio-panel"
      className={`vx-panel k-sheet long ${className}`.trimEnd()}
      aria-label={title}
      onKeyDown={onKeyDown}
    >
      <InsideOverlay layer={layer}>
        <header {...usePull(close)}>
          <i className="vx-sheet-handle" />
          <h2 className="k-h">{title}</h2>
          <IconButton name="close" label={t('close')} onClick={close} />
        </header>
        <div ref={body} className="body vx-panel-scroll">
          {children}
        </div>
        {footer && <footer>{footer}</footer>}
      </InsideOverlay>
    </aside>
  );
}
