import { type ReactNode, type RefObject, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { Size } from '../../../base/geometry';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import type { ElementKey } from '../../../model/records/element-ref';
import { LongList } from '../../../ui/pieces/long-list';
import { fitRings, type MapPoint, memberPlaces, ringLayout, ringsAround } from './ring-layout';

interface FolderFlowProps {
  caption: string;
  members: readonly ElementTreeItem[];
  /** Renders a member. */
  children(member: ElementTreeItem): ReactNode;
  /** Further content beside the members. */
  extra: ReactNode;
}

/** The members in rows. */
export function FolderFlow({ caption, members, children, extra }: FolderFlowProps) {
  return (
    <div className="members">
      <div className="flow" data-folder-map>
        <p className="k-small">{caption}</p>
        <LongList items={members}>{(member) => <li key={member.key}>{children(member)}</li>}</LongList>
        {extra}
      </div>
    </div>
  );
}

interface FolderRingsProps {
  members: readonly ElementTreeItem[];
  /** Positions chosen by the person, as shares of the map. */
  points: ReadonlyMap<ElementKey, MapPoint>;
  /** The position on the table where the folder was opened, in percent. */
  origin: MapPoint;
  /** Whether lines connect the centre with the members. */
  lines: boolean;
  centre: ReactNode;
  children(member: ElementTreeItem, point: MapPoint): ReactNode;
  extra: ReactNode;
}

/** The members on rings around the position where the folder was opened. */
export function FolderRings({ members, points, origin, lines, centre, children, extra }: FolderRingsProps) {
  const view = useRef<HTMLDivElement>(null);
  const seen = useSeenSize(view);
  const count = members.length;
  const { x, y } = origin;
  const rings = useMemo(() => ringsAround(ringLayout(count).points, { x, y }), [count, x, y]);
  const map = useMemo(() => fitRings(rings, { x, y }, seen), [rings, x, y, seen]);
  const { width, height, tile, margin } = map;

  useLayoutEffect(() => {
    const [top, , , left] = margin;
    view.current!.scrollTo(left + (x * width) / 100 - seen.width / 2, top + (y * height) / 100 - seen.height / 2);
  }, [x, y, width, height, margin, seen]);

  // Not for each frame in which further members are rendered.
  const places = useMemo(() => {
    const chosen = members.map(({ key }) => {
      const point = points.get(key);
      return point && { x: point.x * 100, y: point.y * 100 };
    });
    const positions = memberPlaces(chosen, rings, map);
    return members.map((member, index) => ({ member, point: positions[index]! }));
  }, [members, points, rings, map]);
  const drawn = useDrawn(places.length);
  const size = { width, height, margin: margin.map((side) => `${side}px`).join(' '), '--tile': `${tile}px` };
  return (
    <div ref={view} className="members">
      <div className="ring" style={size} data-dense={tile < 62 || undefined} data-folder-map>
        {lines && (
          <svg className="lines" aria-hidden="true">
            {places.map(({ member, point }) => (
              <line
                key={member.key}
                className="k-thread"
                {...{ x1: `${x}%`, y1: `${y}%`, x2: `${point.x}%`, y2: `${point.y}%` }}
              />
            ))}
          </svg>
        )}
        <div className="centre" style={{ left: `${x}%`, top: `${y}%` }}>
          {centre}
        </div>
        {places.slice(0, drawn).map(({ member, point }) => children(member, point))}
        {extra}
      </div>
    </div>
  );
}

const AT_ONCE = 8;

/** The inner ring is rendered at once, the others one per frame, since the folder may open during a drag. */
function useDrawn(count: number): number {
  const [drawn, setDrawn] = useState(AT_ONCE);
  useEffect(() => {
    if (drawn >= count) return;
    const request = requestAnimationFrame(() => setDrawn(drawn + AT_ONCE));
    return () => cancelAnimationFrame(request);
  }, [drawn, count]);
  return drawn;
}

/** Used until the folder is measured. */
const TYPICAL: Size = { width: 400, height: 700 };

function useSeenSize(view: RefObject<HTMLElement | null>): Size {
  const [size, setSize] = useState(TYPICAL);
  useLayoutEffect(() => {
    const element = view.current!;
    const measure = () => setSize({ width: element.clientWidth, height: element.clientHeight });
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [view]);
  return size;
}
