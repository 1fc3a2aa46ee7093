import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import { watchNearness } from './near-view';

interface WhenNearProps extends Omit<ComponentProps<'div'>, 'children' | 'ref'> {
  /** Stays mounted once it has been near. Give the element a fixed size, so that the layout is stable. */
  children: ReactNode;
}

/**
 * Renders its content only when it comes near the visible area, for videos, documents and other slow content of long
 * pages.
 */
export function WhenNear({ children, ...attributes }: WhenNearProps) {
  const place = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(false);
  useEffect(() => {
    if (isNear || !place.current) return;
    return watchNearness(place.current, (near) => near && setNear(true));
  }, [isNear]);
  return (
    <div {...attributes} ref={place}>
      {isNear && children}
    </div>
  );
}
