import { createContext, type KeyboardEvent, type ReactNode, useContext } from 'react';
import { placeMenu } from './menu-place';
import { Modal, type ModalProps } from './modal';

type Anchor = Element | { x: number; y: number } | null;

interface MenuProps extends ModalProps {
  /** The trigger, or the point of a long press or right click. A function is asked when the menu opens. */
  anchor: Anchor | (() => Anchor);
  /** Names the menu to those who can't see it; `heading` shows it as well. */
  label: string;
  heading?: boolean;
}

const CloseMenu = createContext<() => unknown>(() => {});

/** At most seven `MenuItem`s beside their trigger, a removal last, behind an `<hr />`. */
export function Menu({ anchor, label, heading, className = '', children, ...modal }: MenuProps) {
  return (
    <Modal
      {...modal}
      className={`k-menu ${className}`.trimEnd()}
      label={label}
      onOpened={(menu) => putBeside(menu, typeof anchor === 'function' ? anchor() : anchor)}
    >
      {heading && <h2>{label}</h2>}
      <div role="menu" aria-label={label} tabIndex={-1} onKeyDown={moveFocus}>
        <CloseMenu value={modal.onClose}>{children}</CloseMenu>
      </div>
    </Modal>
  );
}

interface MenuItemProps {
  icon?: ReactNode;
  danger?: boolean;
  disabled?: boolean;
  /** For an item that leads to another menu, or puts something else in the place of this one. */
  keepOpen?: boolean;
  /** Gets the focus, although others stand above it. */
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
