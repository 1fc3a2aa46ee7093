import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import { watchNearness } from './near-view';

interface WhenNearProps extends Omit<ComponentProps<'div'>, 'children' | 'ref'> {
  /** Stays once it has come near. Give the place its size, so that nothing jumps. */
  children: ReactNode;
}

/** For films, documents and other heavy things of long pages: they are only made when somebody comes near. */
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
