import {
  type KeyboardEvent,
  type PointerEvent,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
} from 'react';
import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import type { AtlasVolume } from '../../content/library/volume';
import { atlasVolumeId } from '../../model/catalogue/library';
import { resolveAssetUrl } from '../../shell/assets';
import { useLocale } from '../../shell/locale';
import { pagesByKey } from '../swipe-way';
import { shelfGesture } from './shelf-gesture';

/** One cover at a time, or all of them. */
export type ShelfMode = 'line' | 'grid';

export interface Shelf {
  /** Brings a volume into sight; what lies beyond the ends does nothing. */
  show(index: number): void;
}

interface CoverShelfProps {
  ref: Ref<Shelf>;
  volumes: readonly AtlasVolume[];
  mode: ShelfMode;
  current: number;
  onCurrent(index: number): void;
  onOpen(volume: AtlasVolume): void;
  onLine(volume: AtlasVolume): void;
}

export function CoverShelf({ ref, volumes, mode, current, onCurrent, onOpen, onLine }: CoverShelfProps) {
  const { locale } = useLocale();
  const shelf = useRef<HTMLDivElement>(null);
  const press = useRef<Point>({ x: 0, y: 0 });
  const moved = useRef(false);
  /** Where the shelf is moving by itself: the covers that pass on the way don't count. */
  const aim = useRef<number>(undefined);
  const isLine = mode === 'line';
  const isRightToLeft = locale === 'ar';

  const align = (index: number, behavior?: ScrollBehavior) => {
    const cover = shelf.current?.children[index];
    if (!isLine || !cover) return;
    const [from, to] = [shelf.current!, cover].map((element) => element.getBoundingClientRect());
    const side = isRightToLeft ? 'right' : 'left';
    // A relative step would stop at every cover on the way.
    shelf.current!.scrollTo({ left: shelf.current!.scrollLeft + to![side] - from![side], behavior });
  };
  const show = (index: number) => {
    if (!volumes[index]) return;
    aim.current = index;
    onCurrent(index);
    align(index, matchMedia('(prefers-reduced-motion: reduce)').matches ? 'instant' : 'smooth');
  };
  useImperativeHandle(ref, () => ({ show }));

  const keepPlace = useEffectEvent(() => align(current, 'instant'));
  useEffect(() => {
    // Also hears when the shelf shows again: hidden boxes have no width.
    const observer = new ResizeObserver(() => keepPlace());
    observer.observe(shelf.current!);
    return () => observer.disconnect();
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them lays the shelf out anew
  useEffect(() => keepPlace(), [mode, volumes, isRightToLeft]);

  const follow = () => {
    const { scrollLeft, clientWidth } = shelf.current!;
    if (!isLine || clientWidth === 0) return;
    const index = clamp(Math.round(Math.abs(scrollLeft) / clientWidth), 0, volumes.length - 1);
    if (aim.current === index) aim.current = undefined;
    if (aim.current === undefined && index !== current) onCurrent(index);
  };
  const arrive = () => {
    aim.current = undefined;
    follow();
  };
  const goByKey = (event: KeyboardEvent) => {
    const step = pagesByKey(event.key, isRightToLeft);
    if (!isLine || step === 0) return;
    event.preventDefault();
    event.stopPropagation();
    const next = clamp(current + step, 0, volumes.length - 1);
    show(next);
    (shelf.current!.children[next] as HTMLElement).focus({ preventScroll: true });
  };

  const begin = ({ isPrimary, button, pointerId, clientX, clientY, currentTarget }: PointerEvent) => {
    aim.current = undefined;
    if (!isPrimary || button !== 0) return;
    currentTarget.setPointerCapture(pointerId);
    press.current = { x: clientX, y: clientY };
    moved.current = false;
  };
  const end = ({ isPrimary, pointerType, clientX, clientY }: PointerEvent, index: number) => {
    if (!isPrimary || moved.current) return;
    const way = { x: clientX - press.current.x, y: clientY - press.current.y };
    const gesture = shelfGesture(way, { isLine, isMouse: pointerType === 'mouse', isRightToLeft });
    moved.current = gesture.moved;
    if (gesture.way === 'line') {
      onCurrent(index);
      onLine(volumes[index]!);
    } else if (gesture.way) show(index + gesture.way);
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: hears the keys of the covers in it
    <div ref={shelf} className="shelf" data-mode={mode} onScroll={follow} onScrollEnd={arrive} onKeyDown={goByKey}>
      {volumes.map((volume, index) => (
        <button
          key={volume.key}
          type="button"
          aria-label={volume.title}
          tabIndex={!isLine || index === current ? 0 : -1}
          data-schedule-atlas-id={atlasVolumeId(volume)}
          data-reading-tile
          onPointerDown={begin}
          onPointerUp={(event) => end(event, index)}
          onPointerCancel={() => {
            moved.current = true;
          }}
          onClick={({ detail }) => {
            // Keys click without a pointer.
            if (moved.current && detail > 0) return;
            onCurrent(index);
            onOpen(volume);
          }}
        >
          <img
            src={resolveAssetUrl(volume.cover)}
            alt=""
            draggable={false}
            loading={Math.abs(index - current) <= 1 ? 'eager' : 'lazy'}
          />
          {!isLine && <span dir="auto">{volume.title}</span>}
        </button>
      ))}
    </div>
  );
}
