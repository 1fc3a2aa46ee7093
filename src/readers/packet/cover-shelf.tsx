/*
 * Lays volumes out as cover buttons, in a line or a grid, and turns a press on one into a step
 * along the shelf, a reading line or an opened volume. A press passes through pointer down,
 * pointer up and click, and two refs carry its start and whether it moved from one to the next, so
 * that the click that ends a swipe opens nothing. The current index belongs to the caller, and the
 * scrolling is left to useRail.
 */
import { type PointerEvent, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { Point } from '../../base/geometry';
import { directionOf } from '../../base/languages';
import type { AtlasVolume } from '../../content/library/volume';
import { atlasVolumeId } from '../../model/catalogue/library';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { useRail } from '../../ui/gestures/use-rail';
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
  // A ref, because the click that follows pointer up has to read the new value at once, without
  // waiting for a render.
  const moved = useRef(false);
  const isLine = mode === 'line';
  const isRightToLeft = directionOf(locale) === 'rtl';
  const { show, keepPlace, handlers } = useRail({ rail: shelf, current, onCurrent, isRightToLeft, enabled: isLine });
  // Passes on only the step to a volume, so the pager outside can move the shelf without touching
  // its element.
  useImperativeHandle(ref, () => ({ show }));
  // As an effect event it uses the latest keepPlace, yet the effect runs for new volumes and not
  // after each render.
  const onVolumes = useEffectEvent(keepPlace);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other volumes lay the shelf out anew
  useEffect(() => onVolumes(), [volumes]);

  const begin = ({ isPrimary, button, pointerId, clientX, clientY, currentTarget }: PointerEvent) => {
    if (!isPrimary || button !== 0) return;
    // With the pointer captured, pointer up reaches the cover that was pressed even if the finger
    // has left it, so `index` in `end` is the one where the press began.
    currentTarget.setPointerCapture(pointerId);
    press.current = { x: clientX, y: clientY };
    moved.current = false;
  };
  const end = ({ isPrimary, pointerType, clientX, clientY }: PointerEvent, index: number) => {
    if (!isPrimary || moved.current) return;
    // A press from x 200 to x 120 gives -80: negative means to the left, whatever the direction of
    // the script.
    const way = { x: clientX - press.current.x, y: clientY - press.current.y };
    const gesture = shelfGesture(way, { isLine, isMouse: pointerType === 'mouse', isRightToLeft });
    moved.current = gesture.moved;
    // The way is either 'line' or a step that is added to the index; without one the press is left
    // to the click.
    if (gesture.way === 'line') {
      onCurrent(index);
      onLine(volumes[index]!);
    } else if (gesture.way) show(index + gesture.way);
  };

  return (
    <div ref={shelf} className="shelf" data-mode={mode} {...handlers}>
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
            // The browser has taken the press over, for instance to scroll. The mark stays until
            // the next press begins.
            moved.current = true;
          }}
          onClick={({ detail }) => {
            // Keys click without a pointer.
            if (moved.current && detail > 0) return;
            // The shelf moves to this volume first, so it is the one in sight when the view above
            // closes again.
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
