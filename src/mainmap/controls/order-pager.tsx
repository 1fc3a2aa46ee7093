import { useLocale } from '../../shell/language/locale';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { isIdle, isOnHomePages, isPaired } from '../camera/current-view';
import { dockedPage, shownPages } from '../camera/map-pages';
import { openPage } from '../camera/move-camera';
import { useMap, useMapState } from '../state/map-context';
import type { Selector } from '../state/selector';
import { CONTROL_TEXTS } from './control-texts';

const isPagerShown: Selector<boolean> = (state, host) =>
  isIdle(state, host) && state.liftedId === null && !isOnHomePages(state, host) && shownPages(state, host).length > 1;

/** The pages as a line of knots, from left to right in every language. */
export function OrderPager() {
  const isShown = useMapState(isPagerShown);
  return isShown ? <Pager /> : null;
}

/**
 * A long row doesn't show all of its pages at once. Measured in the next frame, since the browser would otherwise lay out
 * the map twice when a tile is let go.
 */
function scrollIntoRow(button: HTMLElement | null): (() => void) | undefined {
  const row = button?.parentElement;
  if (!row) return undefined;
  const frame = requestAnimationFrame(() => {
    row.scrollLeft = button.offsetLeft - (row.clientWidth - button.offsetWidth) / 2;
  });
  return () => cancelAnimationFrame(frame);
}

function Pager() {
  const map = useMap();
  const { p } = useLocale();
  const pages = useMapState(shownPages);
  const docked = useMapState((state, host) => dockedPage(state, host).id);
  const paired = useMapState(isPaired);
  const turnTo = (id: string) => (paired ? map.store.setState({ categoryId: id }) : openPage(map, id));
  return (
    <nav ref={keepClearOfNotices} className="vx-order-pager" aria-label={p(CONTROL_TEXTS.switchOrders)} data-vx-control>
      {pages.map(({ id, title }, at) => (
        <button
          key={id}
          ref={id === docked ? scrollIntoRow : undefined}
          type="button"
          aria-label={title}
          title={title}
          aria-current={id === docked ? 'page' : undefined}
          onClick={() => turnTo(id)}
        >
          {at + 1}
        </button>
      ))}
    </nav>
  );
}
