import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { CaseMapState } from './case-actions';

/**
 * Moves the focus into an opened tray, back to the opener when it closes, and to the next step after a declaration.
 * Scrolls a selected duty into view together with its mark button.
 */
export function useMapFocus(section: RefObject<HTMLElement | null>, map: CaseMapState, disabled: boolean): void {
  const last = useRef(map);
  const opener = useRef<Element>(null);
  useLayoutEffect(() => {
    const before = last.current;
    last.current = map;
    if (disabled || before === map) return;
    const find = (selector: string) => section.current!.querySelector<HTMLElement>(selector);
    const focus = (target: Element | null) => (target as HTMLElement | null)?.focus({ preventScroll: true });

    const { tray, legalCase } = map;
    if (tray && tray !== before.tray) {
      opener.current = document.activeElement;
      focus(find('.jvo-map-tray'));
    }
    if (!tray && before.tray && document.activeElement === document.body) {
      const canTakeIt = opener.current?.matches('.jvo-map :enabled');
      focus(canTakeIt ? opener.current : (find(`.jvo-${before.tray} .jvo-node`) ?? find('.jvo-relation')));
    }
    if (!tray && map.duty !== before.duty) {
      find('.jvo-duty-slot:has([aria-pressed="true"])')?.scrollIntoView({ block: 'nearest' });
    }
    // A given declaration is disabled and would lose the focus.
    if (legalCase.offer && !before.legalCase.offer) focus(find('[data-juvra-declaration="acceptance"]'));
    if (legalCase.acceptance && !before.legalCase.acceptance) focus(find('[data-legal-timeline-stop="duties"]'));
  }, [section, map, disabled]);
}
