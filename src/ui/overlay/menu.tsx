import { createContext, type KeyboardEvent, type ReactNode, useContext, useRef } from 'react';
import { useResize } from '../use-resize';
import { placeMenu } from './menu-place';
import { Modal, type ModalProps } from './modal';

type Anchor = Element | { x: number; y: number } | null;

interface MenuProps extends ModalProps {
  /** The trigger, or the position of a long press or right click. A function is called whenever the menu is placed. */
  anchor: Anchor | (() => Anchor);
  /** The accessible name; `heading` also shows it. */
  label: string;
  heading?: boolean;
}

const CloseMenu = createContext<() => unknown>(() => {});

/** A menu for at most seven `MenuItem`s, with a removal last, after an `<hr />`. */
export function Menu({ anchor, label, heading, className = '', children, ...modal }: MenuProps) {
  const opened = useRef<HTMLElement>(undefined);
  const place = () => {
    if (opened.current?.isConnected) putBeside(opened.current, typeof anchor === 'function' ? anchor() : anchor);
  };
  // In a turned tablet it could be outside the window.
  useResize(place);
  return (
    <Modal
      {...modal}
      className={`k-menu ${className}`.trimEnd()}
      label={label}
      onKeyDown={moveFocus}
      onOpened={(menu) => {
        opened.current = menu;
        place();
      }}
    >
      {heading && <h2>{label}</h2>}
      <div role="menu" aria-label={label} tabIndex={-1}>
        <CloseMenu value={modal.onClose}>{children}</CloseMenu>
      </div>
    </Modal>
  );
}

interface MenuItemProps {
  icon?: ReactNode;
  danger?: boolean;
  disabled?: boolean;
  /** Keeps the menu open, for an item that opens another one or replaces it. */
  keepOpen?: boolean;
  /** Focused first, even if others are above it. */
  isFirst?: boolean;
  onSelect: () => void;
  children: ReactNode;
}

export function MenuItem({ icon, danger, disabled, keepOpen, isFirst, onSelect, children }: MenuItemProps) {
  const close = useContext(CloseMenu);
  return (
    <button
      type="button"
      role="menuitem"
      className={danger ? 'danger' : undefined}
      disabled={disabled}
      data-autofocus={isFirst || undefined}
      onClick={() => {
        if (!keepOpen) close();
        onSelect();
      }}
    >
      {icon}
      {children}
    </button>
  );
}

function putBeside(menu: HTMLElement, anchor: Anchor): void {
  const style = getComputedStyle(menu);
  const edge = (side: string) => Number.parseFloat(style.getPropertyValue(`scroll-margin-${side}`)) || 0;
  const gap = Number.parseFloat(style.marginTop) || 0;
  const { innerWidth, innerHeight } = window;
  const point = anchor instanceof Element ? anchor.getBoundingClientRect() : (anchor ?? { x: 0, y: 0 });
  const trigger = point instanceof DOMRect ? point : new DOMRect(point.x, point.y);
  const { left, top } = placeMenu(
    trigger,
    { width: menu.offsetWidth, height: menu.offsetHeight + 2 * gap },
    { left: edge('left'), top: edge('top'), right: innerWidth - edge('right'), bottom: innerHeight - edge('bottom') },
    style.direction === 'rtl',
  );
  menu.style.left = `${left}px`;
  menu.style.top = `${top}px`;
}

function moveFocus(event: KeyboardEvent<HTMLElement>): void {
  const items = [...event.currentTarget.querySelectorAll<HTMLElement>('[role^="menuitem"]:not(:disabled)')];
  const focused = items.indexOf(document.activeElement as HTMLElement);
  const next = {
    ArrowDown: (focused + 1) % items.length,
    ArrowUp: (Math.max(focused, 0) - 1 + items.length) % items.length,
    Home: 0,
    End: items.length - 1,
  }[event.key];
  if (next === undefined) return;
  event.preventDefault();
  items[next]?.focus();
}
