import { type KeyboardEvent, type PointerEvent, useEffect, useRef } from 'react';
import { directionOf } from '../../base/languages';
import { shownTitle } from '../../model/board/shown-title';
import { elementMediaKind, itemImage, referenceLineKind } from '../../model/collection/element-art';
import { ElementContents } from '../../opened';
import { prepareStorageKey } from '../../shell/element-storage';
import { useLocale } from '../../shell/language/locale';
import { elementMarks } from '../../ui/element-marks';
import { pagesByKey, pagesBySwipe } from '../../ui/gestures/swipe-way';
import { IconButton } from '../../ui/icons/icon';
import { useStoredScroll } from '../../ui/motion/use-stored-scroll';
import { closeConfirmation } from '../../ui/notices/confirm-stored';
import { TileArt } from '../../ui/tiles/tile-art';
import type { PersonalReaderProps } from '../screen-props';
import { ChildGroups } from './child-groups';
import { PERSONAL_READER_LABELS } from './personal-reader-labels';
import './reader.css';
import { WorkShelf } from './work-shelf';

/** Controls and tables that handle swipes and arrow keys themselves. */
const OWN_GESTURES =
  'button, a, video, audio, input, textarea, [data-vx-pdf], .pes-children, .vx-table-wrap, .k-sheet-preview';
const OWN_KEYS = 'video, audio, input, textarea, [data-vx-pdf]';

const LEAST_SWIPE = 40;

/** Shows one element by itself, with all that it holds; a swipe leads to its neighbours. */
export function PersonalReader(props: PersonalReaderProps) {
  const { root, entry, project, item, peers, hold, onBack, onOpen, onPeer, privateOrder = false, groupKey } = props;
  const { locale, p } = useLocale();
  const start = useRef<{ x: number; y: number }>(undefined);
  const reader = useRef<HTMLElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const isOrder = privateOrder && elementMediaKind(item) === 'collection';
  const isGroup = isOrder && groupKey !== undefined;
  useStoredScroll(content, isGroup ? `${prepareStorageKey('shelf', root, item.ref)}:scroll:${groupKey}` : undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the next element may lack the control that had the focus
  useEffect(() => {
    const focused = document.activeElement;
    if (!reader.current!.contains(focused) || focused?.matches(':disabled')) {
      reader.current!.focus({ preventScroll: true });
    }
  }, [item.key, groupKey]);
  useEffect(closeConfirmation, []);
  const position = peers.findIndex(({ key }) => key === item.key);
  const stepTo = (offset: number) => {
    const peer = position < 0 ? undefined : peers[position + offset];
    if (peer) onPeer(peer);
  };
  const isRightToLeft = directionOf(locale) === 'rtl';

  const swipe = {
    onPointerDown({ isPrimary, button, target, clientX, clientY }: PointerEvent) {
      const isPlain = isPrimary && button === 0 && !(target as Element).closest(OWN_GESTURES);
      start.current = isPlain ? { x: clientX, y: clientY } : undefined;
    },
    onPointerUp({ clientX, clientY }: PointerEvent) {
      if (!start.current) return;
      const way = { x: clientX - start.current.x, y: clientY - start.current.y };
      start.current = undefined;
      const step = pagesBySwipe(way, LEAST_SWIPE, isRightToLeft);
      if (step !== 0) stepTo(step);
    },
    onPointerCancel() {
      start.current = undefined;
    },
  };
  const goByKey = (event: KeyboardEvent) => {
    const step = pagesByKey(event.key, isRightToLeft);
    if (step === 0 || (event.target as Element).closest(OWN_KEYS)) return;
    event.preventDefault();
    stepTo(step);
  };

  return (
    <article
      ref={reader}
      tabIndex={-1}
      className="pes-reader k-sideways"
      aria-label={shownTitle(item.title, locale)}
      data-personal-reader={item.key}
      data-personal-underorder={isOrder ? item.key : undefined}
      data-work-order-group={groupKey}
      data-kfw-no-gesture
      onKeyDown={goByKey}
      {...swipe}
    >
      <header>
        <IconButton name="return" label={p(PERSONAL_READER_LABELS.back)} onClick={onBack} />
        {isOrder && (
          <TileArt
            plane="elements"
            className="pes-art"
            name={item.isCategory ? 'folder' : item.kind}
            source={itemImage(item)}
            data-reference-face={item.sourceId && referenceLineKind(item.sourceId)}
            {...hold}
          />
        )}
        <h2 className="k-h4" dir="auto" {...elementMarks(item.ref)} {...hold}>
          {shownTitle(item.title, locale)}
        </h2>
        {!isOrder && peers.length > 1 && (
          <nav aria-label={item.title}>
            <IconButton
              name="return"
              label={p(PERSONAL_READER_LABELS.previous)}
              disabled={position <= 0}
              onClick={() => stepTo(-1)}
            />
            <IconButton
              name="forward"
              label={p(PERSONAL_READER_LABELS.next)}
              disabled={position < 0 || position === peers.length - 1}
              onClick={() => stepTo(1)}
            />
          </nav>
        )}
      </header>
      <div key={`${item.key}:${groupKey}`} ref={content} className="pes-reader-content k-opened k-sideways">
        {isGroup ? (
          <Held {...props} isOrder />
        ) : (
          <ElementContents {...{ root, project, onOpen }} item={entry} turnsPages>
            <Held {...props} isOrder={isOrder} />
          </ElementContents>
        )}
      </div>
    </article>
  );
}

/** What lies in the element: by kind, or in the order that the person has made in it. */
function Held({ root, item, contents, onChild, groupKey, isOrder }: PersonalReaderProps & { isOrder: boolean }) {
  if (!isOrder) return <ChildGroups items={contents} onOpen={onChild} />;
  const folders = groupKey === undefined ? contents.filter((child) => elementMediaKind(child) === 'collection') : [];
  return (
    <>
      <ChildGroups items={folders} onOpen={onChild} />
      <WorkShelf root={root} work={item} items={contents} onOpen={onChild} groupKey={groupKey} variant="order" />
    </>
  );
}
