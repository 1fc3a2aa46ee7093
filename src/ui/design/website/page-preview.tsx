import { type CSSProperties, type KeyboardEvent, type PointerEvent, useEffect, useRef, useState } from 'react';
import { clamp } from '../../../base/clamp';
import { readableTextColor } from '../../../base/colours';
import type { Point } from '../../../base/geometry';
import { LINE_WEBSITE_LABELS as LABELS } from '../../../content/texts/sharing/line-website-labels';
import type { LineWebsite, LineWebsiteSection } from '../../../model/records/line-website';
import { useLocale } from '../../../shell/language/locale';
import { LineWebsiteSectionView } from '../../cards/line-website-section';
import { MOUSE_SLIP, slipOf } from '../../gestures/press-limits';
import { createPageCoalescer } from '../../motion/frame-coalescer';

const SCREEN_HEIGHT = 320;

interface PagePreviewProps {
  website: LineWebsite;
  /** The text colour of the element. */
  ink: string;
  selectedId: string | undefined;
  onSelect: (id: string) => void;
  onMove: (id: string, place: Point) => void;
}

/** The page in small. Its sections are moved by dragging or with the arrow keys. */
export function PagePreview({ website, ink, selectedId, onSelect, onMove }: PagePreviewProps) {
  const { p } = useLocale();
  const { background, screens, sections } = website;
  return (
    <div
      className="vx-line-page vx-page-preview"
      style={{ background, color: readableTextColor(background, ink), height: SCREEN_HEIGHT * screens }}
    >
      {sections.length === 0 && <p>{p(LABELS.empty)}</p>}
      {sections.map((section) => (
        <MovableSection
          key={section.id}
          section={section}
          isSelected={section.id === selectedId}
          onSelect={() => onSelect(section.id)}
          onMove={(place) => onMove(section.id, place)}
        />
      ))}
    </div>
  );
}

interface MovableSectionProps {
  section: LineWebsiteSection;
  isSelected: boolean;
  onSelect: () => void;
  onMove: (place: Point) => void;
}

interface Drag {
  pointerId: number;
  x: number;
  y: number;
  place: Point;
  /** The press has become a drag. */
  hasMoved?: boolean;
}

const ARROWS: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};

function MovableSection({ section, isSelected, onSelect, onMove }: MovableSectionProps) {
  const { p } = useLocale();
  const { kind, title, x, y, width } = section;
  const box = useRef<HTMLDivElement>(null);
  const drag = useRef<Drag>(null);
  // React renders nothing during a drag.
  const [frames] = useState(() => createPageCoalescer((place: Point) => showAt(box.current, place)));
  useEffect(() => frames.cancel, [frames]);

  const within = (place: Point): Point => ({ x: clamp(place.x, 0, 100 - width), y: clamp(place.y, 0, 96) });

  const press = (event: PointerEvent<HTMLDivElement>) => {
    if (event.button !== 0 || drag.current) return;
    event.preventDefault();
    event.stopPropagation();
    event.currentTarget.focus({ preventScroll: true });
    event.currentTarget.setPointerCapture(event.pointerId);
    drag.current = { pointerId: event.pointerId, x: event.clientX, y: event.clientY, place: { x, y } };
    onSelect();
  };
  const follow = ({ pointerId, pointerType, clientX, clientY }: PointerEvent) => {
    const page = box.current?.parentElement;
    const start = drag.current;
    if (!page || start?.pointerId !== pointerId) return;
    const way = { x: clientX - start.x, y: clientY - start.y };
    start.hasMoved ||= Math.hypot(way.x, way.y) > slipOf(MOUSE_SLIP.canvas, pointerType === 'touch');
    if (!start.hasMoved) return;
    start.place = within({ x: x + (way.x / page.clientWidth) * 100, y: y + (way.y / page.clientHeight) * 100 });
    frames.push(start.place);
  };
  const release = (isCancelled: boolean) => (event: PointerEvent) => {
    const start = drag.current;
    if (start?.pointerId !== event.pointerId) return;
    drag.current = null;
    frames.cancel();
    const { place } = start;
    const hasMoved = place.x !== x || place.y !== y;
    if (isCancelled || !hasMoved) showAt(box.current, { x, y });
    else onMove(place);
  };
  const step = (event: KeyboardEvent) => {
    const way = ARROWS[event.key];
    if (!way && event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    event.stopPropagation();
    onSelect();
    if (way) onMove(within({ x: x + way.x, y: y + way.y }));
  };

  return (
    // biome-ignore lint/a11y/useSemanticElements: the page's own headings and pictures can't lie in a button
    <div
      ref={box}
      role="button"
      tabIndex={0}
      aria-label={title || p(LABELS[kind])}
      aria-pressed={isSelected}
      style={{ left: `${x}%`, top: `${y}%`, width: `${width}%` } as CSSProperties}
      onPointerDown={press}
      onPointerMove={follow}
      onPointerUp={release(false)}
      onPointerCancel={release(true)}
      onKeyDown={step}
    >
      <div inert>
        <LineWebsiteSectionView {...section} />
      </div>
    </div>
  );
}

function showAt(box: HTMLElement | null, { x, y }: Point): void {
  if (!box) return;
  box.style.left = `${x}%`;
  box.style.top = `${y}%`;
}
