import { type FocusEvent, type KeyboardEvent, useState } from 'react';
import { pagesByKey } from '../gestures/swipe-way';

const buttonsIn = (group: Element) => [...group.querySelectorAll<HTMLElement>('button')];

/**
 * Makes a grid of buttons one stop of the Tab key; the arrow keys move the focus within it. Spread `group` on the element
 * around the buttons, and give each button its `tabIndex`. `first` is the button at which one arrives.
 */
export function useArrowKeys(first: number) {
  const [focused, setFocused] = useState<number>();
  const stop = focused ?? Math.max(first, 0);
  return {
    tabIndexOf: (index: number) => (index === stop ? 0 : -1),
    group: {
      onFocus({ currentTarget, target }: FocusEvent) {
        const index = buttonsIn(currentTarget).indexOf(target as HTMLElement);
        setFocused(index < 0 ? undefined : index);
      },
      onBlur: ({ currentTarget, relatedTarget }: FocusEvent) => {
        if (!currentTarget.contains(relatedTarget)) setFocused(undefined);
      },
      onKeyDown(event: KeyboardEvent) {
        const buttons = buttonsIn(event.currentTarget);
        const index = buttons.indexOf(document.activeElement as HTMLElement);
        const isShortcut = event.altKey || event.ctrlKey || event.metaKey;
        const next = index < 0 || isShortcut ? undefined : neighbour(buttons, index, event.key);
        if (next === undefined) return;
        event.preventDefault();
        event.stopPropagation();
        buttons[next]?.focus();
      },
    },
  };
}

/** The index to which a key leads in rows of equally wide buttons; `undefined` for other keys. */
function neighbour(buttons: readonly HTMLElement[], index: number, key: string): number | undefined {
  if (key === 'Home') return 0;
  if (key === 'End') return buttons.length - 1;
  const [button] = buttons;
  if (!button) return undefined;
  const inRow = buttons.filter(({ offsetTop }) => offsetTop === button.offsetTop).length;
  const down = { ArrowDown: 1, ArrowUp: -1 }[key];
  const along = pagesByKey(key, getComputedStyle(button).direction === 'rtl');
  if (!down && !along) return undefined;
  const next = index + (down ? down * (inRow < buttons.length ? inRow : 1) : along);
  return next >= 0 && next < buttons.length ? next : index;
}
