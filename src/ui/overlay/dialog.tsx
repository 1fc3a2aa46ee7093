import { type ReactNode, useId } from 'react';
import { Modal, type ModalProps } from './modal';

interface DialogProps extends ModalProps {
  /** The question. */
  title: ReactNode;
  /** Its answers, as buttons. The first one gets the focus unless another has `data-autofocus`. */
  footer?: ReactNode;
}

/** Asks when something would be lost otherwise. For choosing and filling in there is the `Sheet`. */
export function Dialog({ title, footer, className = '', children, ...modal }: DialogProps) {
  const heading = useId();
  return (
    <Modal {...modal} className={`k-dialog ${className}`.trimEnd()} labelledBy={heading}>
      <h2 id={heading} className="k-h">
        {title}
      </h2>
      {children}
      {footer && <footer>{footer}</footer>}
    </Modal>
  );
}
