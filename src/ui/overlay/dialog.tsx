import { type ReactNode, useId } from 'react';
import { Modal, type ModalProps } from './modal';

interface DialogProps extends ModalProps {
  /** The question. */
  title: ReactNode;
  /** Buttons with the answers. The first one is focused unless another has `data-autofocus`. */
  footer?: ReactNode;
}

/** A dialog for questions, when something would be lost otherwise. For choices and forms use `Sheet`. */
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
