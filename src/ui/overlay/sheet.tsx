import { type PointerEvent, type ReactNode, useId, useRef } from 'react';
import { useLocale } from '../../shell/locale';
import { IconButton } from '../icons/icon';
import { Modal, type ModalProps } from './modal';

interface SheetProps extends ModalProps {
  title: ReactNode;
  /** Further tools in the header. */
  tools?: ReactNode;
  footer?: ReactNode;
  /** Header and footer stay while the middle scrolls. */
  long?: boolean;
  /** On a wide window a panel at the start. Only for long sheets. */
  side?: boolean;
}

/** Comes from below, for choosing and filling in. */
export function Sheet({ title, tools, footer, long, side, className = '', children, ...modal }: SheetProps) {
  const { t } = useLocale();
  const heading = useId();
  const looks = ['k-sheet', long && 'long', side && 'side', className].filter(Boolean).join(' ');
  return (
    <Modal {...modal} className={looks} labelledBy={heading}>
      <header {...usePull(modal.onClose)}>
        <h2 id={heading} className="k-h">
          {title}
        </h2>
        {tools}
        <IconButton name="close" label={t('close')} onClick={() => modal.onClose()} />
      </header>
      {long ? <div className="body">{children}</div> : children}
      {footer && <footer>{footer}</footer>}
    </Modal>
  );
}

/** Further down than this, in pixels, a pulled sheet closes. */
const PULL = 45;

function usePull(onClose: () => unknown) {
  const start = useRef<number>(undefined);
  return {
    onPointerDown({ target, currentTarget, pointerId, clientY }: PointerEvent<HTMLElement>) {
      if ((target as Element).closest('button')) return;
      start.current = clientY;
      currentTarget.setPointerCapture(pointerId);
    },
    onPointerUp({ clientY }: PointerEvent) {
      if (start.current !== undefined && clientY - start.current > PULL) onClose();
      start.current = undefined;
    },
    onPointerCancel() {
      start.current = undefined;
    },
  };
}
