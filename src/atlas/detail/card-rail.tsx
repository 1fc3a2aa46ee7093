/*
 * Shows cards side by side in a rail, with two buttons and a position mark below when there is
 * more than one. The parent owns the current index: useRail receives it together with onCurrent,
 * and the buttons ask for a neighbour through show. A click on a card goes to onActivate, except
 * on a first card without an address, which does nothing.
 */
import { useEffect, useRef } from 'react';
import { directionOf } from '../../base/languages';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { useLocale } from '../../shell/language/locale';
import { registerScheduleHit } from '../../ui/element-marks';
import { useRail } from '../../ui/gestures/use-rail';
import { IconButton } from '../../ui/icons/icon';
import { TileArt } from '../../ui/tiles/tile-art';
import { hitIcon } from '../atlas-tiles';

interface CardRailProps {
  /** The opened hit, followed by what it contains. */
  cards: readonly CatalogueHit[];
  /**
   * Index into cards, from 0 to cards.length - 1. The buttons are disabled at these two ends.
   */
  current: number;
  onCurrent(index: number): void;
  onActivate(hit: CatalogueHit): void;
}

/** With more cards, a count stands in place of the knots. */
const MOST_KNOTS = 9;

/**
 * The list must not be empty, because the rail takes its name from the first card. Only the
 * current card is in the tab order. Its picture and those of its direct neighbours are not lazy:
 * with current 3, that is cards 2 to 4. Nine cards still show knots, while ten show a count such
 * as 4 / 10 for index 3.
 */
export function CardRail({ cards, current, onCurrent, onActivate }: CardRailProps) {
  const { locale } = useLocale();
  const rail = useRef<HTMLElement>(null);
  const { show, handlers } = useRail({ rail, current, onCurrent, isRightToLeft: directionOf(locale) === 'rtl' });
  // When the screen opens, its overlay finds the card itself; from one hit to the next only the cards change.
  useEffect(() => {
    // Runs once after the first render. The assertion holds as long as current points at a card,
    // since that button carries data-autofocus; otherwise this would throw.
    rail.current!.querySelector<HTMLElement>('[data-autofocus]')!.focus({ preventScroll: true });
  }, []);

  return (
    <div className="cards">
      <section ref={rail} className="rail" aria-label={cards[0]!.title} {...handlers}>
        {cards.map((card, index) => (
          <div key={card.id}>
            <button
              ref={(button) => registerScheduleHit(button, card)}
              type="button"
              tabIndex={index === current ? 0 : -1}
              aria-disabled={(index === 0 && !card.url) || undefined}
              data-atlas-entry-id={card.id}
              data-autofocus={index === current || undefined}
              onClick={() => (index > 0 || card.url) && onActivate(card)}
            >
              <TileArt plane="atlas" name={hitIcon(card)} source={card.image} lazy={Math.abs(index - current) > 1} />
              <span className="k-h" dir="auto">
                {card.title}
              </span>
            </button>
          </div>
        ))}
      </section>
      {cards.length > 1 && (
        <nav lang="en" aria-label="Elements">
          <IconButton
            name="return"
            label="Previous element"
            disabled={current === 0}
            onClick={() => show(current - 1)}
          />
          {cards.length > MOST_KNOTS ? (
            <span className="k-small k-num">
              <bdi>
                {current + 1} / {cards.length}
              </bdi>
            </span>
          ) : (
            <ol className="k-knots" aria-hidden="true">
              {cards.map(({ id }, index) => (
                <li key={id} className={index === current ? 'active' : undefined} />
              ))}
            </ol>
          )}
          <IconButton
            name="forward"
            label="Next element"
            disabled={current === cards.length - 1}
            onClick={() => show(current + 1)}
          />
        </nav>
      )}
    </div>
  );
}
