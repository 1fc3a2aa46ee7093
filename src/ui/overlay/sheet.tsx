import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../icons/icon';
import { Modal, type ModalProps } from './modal';
import { usePull } from './use-pull';

interface SheetProps extends ModalProps {
  title: ReactNode;
  /** What screen readers call it, where the title says something else. */
  label?: string;
  /** A German name for the close button, where it has one in every language. */
  closeLabel?: string;
  /** For texts that aren't in the person's language. */
  lang?: string;
  dir?: 'ltr' | 'rtl';
  /** Further tools in the header. */
  tools?: ReactNode;
  footer?: ReactNode;
  /** Header and footer are fixed while the content scrolls. */
  long?: boolean;
  /** On wide windows, a panel at the start of the line. Only for long sheets. */
  side?: boolean;
}

/** A dialog at the bottom of the screen, for choices and forms. */
export function Sheet({
  title,
  label,
  closeLabel,
  tools,
  footer,
  long,
  side,
  className = '',
  children,
  ...modal
}: SheetProps) {
  const { t } = useLocale();
  const heading = useId();
  const looks = ['k-sheet', long && 'long', side && 'side', className].filter(Boolean).join(' ');
  return (
    <Modal {...modal} className={looks} label={label} labelledBy={label ? undefined : heading}>
      <header {...usePull(modal.onClose)}>
        <h2 id={heading} className="k-h">
          {title}
        </h2>
        {tools}
        {/* Hidden while a small form is open, which has its own way out. */}
        <IconButton
          name="close"
          className="close"
          lang={closeLabel && 'de'}
          label={closeLabel ?? t('close')}
          onClick={() => modal.onClose()}
        />
      </header>
      {long ? <ScrollingBody labelledBy={heading}>{children}</ScrollingBody> : children}
      {footer && <footer>{footer}</footer>}
    </Modal>
  );
}

/** Focusable while it can scroll, so that keys can scroll a text without any control. */
function ScrollingBody({ labelledBy, children }: { labelledBy: string; children: ReactNode }) {
  const body = useRef<HTMLDivElement>(null);
  const [scrolls, setScrolls] = useState(false);
  useEffect(() => {
    const { current } = body;
    if (!current) return;
    const sizes = new ResizeObserver(() => setScrolls(current.scrollHeight > current.clientHeight));
    for (const element of [current, ...current.children]) sizes.observe(element);
    return () => sizes.disconnect();
  }, []);
  const focusable = scrolls ? { tabIndex: 0, role: 'region', 'aria-labelledby': labelledBy } : {};
  return (
    <div ref={body} className="body" {...focusable}>
      {children}
    </div>
  );
}
