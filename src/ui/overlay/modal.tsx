import { type ComponentProps, type MouseEvent, type ReactNode, type SyntheticEvent, useRef } from 'react';
import { closeTopmost } from './layers';
import { InsideOverlay, type OverlayOptions, useOverlay } from './use-overlay';

/** Common properties of dialogs, sheets and menus. */
export interface ModalProps extends Pick<OverlayOptions, 'open' | 'onClose' | 'source' | 'history'> {
  className?: string;
  children: ReactNode;
}

type Attributes = Omit<
  ComponentProps<'dialog'>,
  keyof ModalProps | 'ref' | 'onCancel' | 'onPointerDown' | 'onClick' | 'aria-label' | 'aria-labelledby'
>;

interface SurfaceProps extends ModalProps, Attributes {
  label?: string;
  labelledBy?: string;
  onOpened?: (surface: HTMLDialogElement) => void;
}

/** A native modal dialog. The browser's own ways of closing it only call `onClose`, as for all overlays. */
export function Modal({
  open,
  onClose,
  source,
  history,
  className,
  label,
  labelledBy,
  onOpened,
  children,
  ...attributes
}: SurfaceProps) {
  const surface = useRef<HTMLDialogElement>(null);
  const pressedBeside = useRef(false);
  const typedForm = useRef<HTMLFormElement>(null);

  const showAbove = () => {
    if (surface.current && !surface.current.open) surface.current.showModal();
  };
  const layer = useOverlay({
    open,
    onClose,
    source,
    history,
    surface,
    onOpened: () => {
      showAbove();
      if (surface.current) onOpened?.(surface.current);
    },
  });
  if (!open) return null;

  const ownEvent = (event: SyntheticEvent) => event.target === event.currentTarget;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: a press beside the dialog is one more way to do what Escape does
    <dialog
      {...attributes}
      ref={surface}
      className={className}
      aria-label={label}
      aria-labelledby={labelledBy}
      data-kfw-no-gesture
      onCancel={(event) => {
        if (!ownEvent(event)) return;
        event.preventDefault();
        closeTopmost();
      }}
      onClose={(event) => {
        if (!ownEvent(event)) return;
        onClose();
        // The browser has closed it, but the caller may keep it open.
        setTimeout(showAbove);
      }}
      onPointerDown={(event) => {
        pressedBeside.current = isBeside(event);
      }}
      onInput={({ target }) => {
        if ((target as Element).matches(TEXT_FIELDS)) typedForm.current = (target as HTMLInputElement).form;
      }}
      onClick={(event) => {
        // The second press of a double click that opened the dialog hits its backdrop, and is ignored.
        if (!pressedBeside.current || !isBeside(event) || event.detail > 1) return;
        // On phones, people press beside a field to hide the keyboard: that must not discard what they typed.
        if (!holdsText(typedForm.current)) onClose();
      }}
    >
      <InsideOverlay layer={layer}>{children}</InsideOverlay>
    </dialog>
  );
}

function isBeside({ target, currentTarget, clientX, clientY }: MouseEvent<HTMLElement>): boolean {
  const { left, right, top, bottom } = currentTarget.getBoundingClientRect();
  return target === currentTarget && (clientX < left || clientX > right || clientY < top || clientY > bottom);
}

const TEXT_FIELDS = 'textarea, input:not([type="search"], [type="checkbox"], [type="radio"], [type="range"])';

function holdsText(form: HTMLFormElement | null): boolean {
  if (!form?.isConnected) return false;
  return [...form.querySelectorAll<HTMLInputElement>(TEXT_FIELDS)].some(({ value }) => value.trim());
}
