import { type PointerEvent, useEffect, useRef } from 'react';
import type { Point } from '../../base/geometry';
import { directionOf } from '../../base/languages';
import { MAGAZINE_PAGE_COUNT } from '../../content/library/magazine';
import { useLocale } from '../../shell/language/locale';
import { pagesBySwipe } from '../../ui/gestures/swipe-way';
import { useMousePan } from '../use-mouse-pan';
import { MagazinePagePicture, pageAddress } from './magazine-page-picture';

interface PageTurnerProps {
  page: number;
  /** The page that was turned; it lies below the new one, or slides off it. */
  turned: number | undefined;
  /** An enlarged page follows the finger, and isn't turned by it. */
  isMagnified: boolean;
  /** Shows that the corner of a page can be turned. */
  hint: boolean;
  onTurn(pages: 1 | -1): void;
  label: string;
}

const LEAST_SWIPE = 48;

/** One page at a time. */
export function PageTurner({ page, turned, isMagnified, hint, onTurn, label }: PageTurnerProps) {
  const { locale } = useLocale();
  const press = useRef<(Point & { id: number }) | undefined>(undefined);

  useEffect(() => {
    for (const next of [page - 1, page + 1]) {
      if (next >= 1 && next <= MAGAZINE_PAGE_COUNT) new Image().src = pageAddress(next);
    }
  }, [page]);

  const begin = ({ isPrimary, button, pointerId, clientX, clientY, currentTarget }: PointerEvent) => {
    if (!isPrimary || button !== 0) return;
    currentTarget.setPointerCapture(pointerId);
    press.current = { id: pointerId, x: clientX, y: clientY };
  };
  const end = ({ pointerId, clientX, clientY }: PointerEvent) => {
    const from = press.current;
    press.current = undefined;
    if (from?.id !== pointerId) return;
    const pages = pagesBySwipe(
      { x: clientX - from.x, y: clientY - from.y },
      LEAST_SWIPE,
      directionOf(locale) === 'rtl',
    );
    if (pages !== 0) onTurn(pages);
  };
  const forget = () => {
    press.current = undefined;
  };

  const swipe = { onPointerDown: begin, onPointerUp: end, onPointerCancel: forget, onLostPointerCapture: forget };
  const pan = useMousePan();

  return (
    <section
      className="turner"
      aria-label={label}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys that scroll need a focus
      tabIndex={0}
      data-autofocus
      {...(isMagnified ? pan : swipe)}
    >
      {[turned, page].map((number, index) => {
        const isCurrent = index === 1;
        if (number === undefined || (isMagnified && !isCurrent)) return null;
        return (
          <figure key={number} className="leaf" data-turn={motionOf(isCurrent, page, turned)} aria-hidden={!isCurrent}>
            <MagazinePagePicture page={number} />
            {isCurrent && hint && !isMagnified && <i className="corner" />}
          </figure>
        );
      })}
    </section>
  );
}

/** Going on, the new page comes over the old one; going back, the old one leaves the other. */
function motionOf(isCurrent: boolean, page: number, turned: number | undefined): 'comes' | 'leaves' | undefined {
  if (turned === undefined) return undefined;
  if (isCurrent) return page > turned ? 'comes' : undefined;
  return page < turned ? 'leaves' : undefined;
}
