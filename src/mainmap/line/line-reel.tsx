import { type CSSProperties, useCallback, useEffect, useRef } from 'react';
import { isDarkPaper } from '../../base/colours';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { MAP_LABELS } from '../../content/texts/map-labels';
import type { BoardDocument } from '../../model/board/types';
import { listCategories } from '../../model/categories/category-strip';
import { pageItemKey } from '../../model/map/map-grid';
import { lineBox } from '../../model/map/map-line';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { useTellRemoved } from '../../ui/removing/use-tell-removed';
import { currentCategory, isPaired } from '../camera/current-view';
import { gridOf, tileCentre, tileSizeOf } from '../camera/map-metrics';
import { CONTROL_TEXTS } from '../controls/control-texts';
import { openItem } from '../items/find-item';
import type { MapItem } from '../items/map-item';
import { enterOpenItem, isEnterable } from '../operations/places/activate-item';
import { closeLine, enlargeLine } from '../operations/places/open-line';
import { markLearned } from '../operations/settings';
import { collectSelection } from '../operations/tiles/collect';
import { useMap, useMapState } from '../state/map-context';
import { derived, type Selector, select } from '../state/selector';
import { lineCards } from './build-line-reel';
import { LineCardFrame } from './line-card-frame';
import { LINE_LABELS } from './line-labels';
import { isLineCompact, isLineFull, lineProgress, lineSteps } from './line-metrics';
import { LineOrderBadge } from './line-order-badge';
import { syncLineCard } from './sync-card';
import { useLineFocus } from './use-line-focus';
import { useMediaInView } from './use-media-in-view';
import { useReadPosition } from './use-read-position';
import { useUnfolding } from './use-unfolding';
import './line.css';

/** The cards of the open item, over the map. */
export function LineReel() {
  const item = useMapState(openItem);
  const root = useMapState((_, { rootBoard }) => rootBoard);
  const { node, board } = item ?? {};
  useTellRemoved(root, node && board && { node, board });
  if (!item) return null;
  return (
    <>
      <OpenLine key={pageItemKey(item)} item={item} />
      <LineOrderBadge />
    </>
  );
}

function OpenLine({ item }: { item: MapItem }) {
  const map = useMap();
  const { p } = useLocale();
  const line = useRef<HTMLElement>(null);
  const isFull = useMapState(isLineFull);
  const isCompact = useMapState(isLineCompact);
  const progress = useMapState(lineProgress);
  const steps = useMapState(lineSteps);
  const size = useMapState(({ lineSize }) => Math.round(lineSize));
  const cards = useMapState(lineCards);
  const current = useMapState(({ lineCard }) => lineCard);
  const paper = useMapState(standardOrderPaper);
  const plane = useMapState(({ level }) => (level === 0 ? 'order' : 'elements'));
  const collects = useMapState((state, host) => isPaired(state, host) && state.level === 2);
  const { w, h } = useMapState(({ viewport }) => viewport);
  const cuts = useMapState((state, host) => {
    const { pitch } = gridOf(state, host);
    const { x, y } = tileCentre(item, pitch * state.zoom, state.camera, state.viewport);
    return `${x} ${y} ${tileSizeOf(state, host) * state.zoom}`;
  });
  const box = lineBox(w, h, isFull);
  useUnfolding(line, item);
  useReadPosition(cards.length);
  useLineFocus(line, isCompact, isFull);
  useMediaInView(line);
  useEffect(() => {
    if (progress > 0.2) markLearned(map, 'line');
    if (progress >= 0.99) map.host().onInteraction?.({ type: 'line', value: 1 });
  }, [map, progress]);

  const register = useCallback(
    (scroller: HTMLDivElement | null) => {
      map.elements.lineScroller = scroller;
    },
    [map],
  );
  const frame = useRef(0);
  useEffect(() => () => cancelAnimationFrame(frame.current), []);
  const onScroll = () => {
    cancelAnimationFrame(frame.current);
    frame.current = requestAnimationFrame(() => syncLineCard(map));
  };
  return (
    <section
      ref={line}
      className="vx-mm-line"
      tabIndex={-1}
      aria-label={`${item.title} · ${p(MAP_LABELS.function)}`}
      style={
        {
          left: box.x,
          top: box.y,
          width: box.w,
          height: box.h,
          '--vx-card-width': `${box.w}px`,
          '--vx-card-height': `${box.h}px`,
          '--vx-line-progress': progress,
          ...cutsAround(cuts, box),
          ...(paper && { '--paper': paper }),
        } as CSSProperties
      }
      data-plane={paper && plane}
      data-tone={paper && (isDarkPaper(paper) ? 'dark' : 'light')}
      data-vx-line
      data-line-compact={isCompact}
      onDragStart={(event) => event.preventDefault()}
    >
      <header data-vx-control>
        {paper ? (
          <button
            type="button"
            className="k-button"
            aria-label={p(CONTROL_TEXTS.closeLine)}
            onClick={() => closeLine(map)}
          >
            <Icon name="return" />
            {p(CONTROL_TEXTS.back)}
          </button>
        ) : (
          <h1 dir="auto">{item.title}</h1>
        )}
        {collects && !paper && (
          <IconButton
            name="plus"
            label={p(LINE_LABELS.add)}
            onClick={() => collectSelection(map, select(map, currentCategory).id, item)}
          />
        )}
        {!isFull && <IconButton name="enlarge" label={p(LINE_LABELS.enlarge)} onClick={() => enlargeLine(map)} />}
        {isFull && !paper && isEnterable(item) && (
          <IconButton name="open" label={p(LINE_LABELS.openInner)} onClick={() => enterOpenItem(map)} />
        )}
        <IconButton name="close" label={p(MAP_LABELS.close)} onClick={() => closeLine(map)} />
      </header>
      <div ref={register} className="vx-mm-reel" onScroll={onScroll}>
        {cards.map((card, index) => (
          <LineCardFrame
            key={card.key}
            card={card}
            index={index}
            isNear={Math.abs(index - current) <= 1}
            isOwn={card.itemId === item.id}
            isCompact={isCompact}
          />
        ))}
      </div>
      <ol className="k-knots" aria-hidden="true">
        {Array.from({ length: steps }, (_, step) => (
          <li key={step} className={step === size ? 'active' : undefined} />
        ))}
      </ol>
    </section>
  );
}

/** A standard order lies on the colour of its category, and brings its own heading. */
const standardOrderPaper: Selector<string | undefined> = derived(
  (state, host) => [openItem(state, host)?.standardOrderKey, host.rootBoard],
  (key: StandardOrderKey | undefined, root: BoardDocument) =>
    key && listCategories(root, true).find(({ standardKey }) => standardKey === key)?.color,
);

/** The distances between the edges of the tile and those of the line, from which the line unfolds. */
function cutsAround(tile: string, box: { x: number; y: number; w: number; h: number }): Record<string, string> {
  const [x = 0, y = 0, size = 0] = tile.split(' ').map(Number);
  const cut = (length: number) => `${Math.max(0, length)}px`;
  return {
    '--vx-cut-top': cut(y - size / 2 - box.y),
    '--vx-cut-bottom': cut(box.y + box.h - y - size / 2),
    '--vx-cut-left': cut(x - size / 2 - box.x),
    '--vx-cut-right': cut(box.x + box.w - x - size / 2),
  };
}
