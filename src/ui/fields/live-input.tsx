import { type ComponentProps, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { createPageCoalescer } from '../motion/frame-coalescer';

export type LiveInputAttributes = Omit<ComponentProps<'input'>, 'value' | 'defaultValue' | 'onChange' | 'type' | 'ref'>;

interface LiveInputProps extends LiveInputAttributes {
  type: 'color' | 'range';
  value: string;
  onLive: (value: string) => void;
}

/** For what is watched while it changes: tells each value on the way, once a frame, and the last one at once. */
export function LiveInput({ value, onLive, ...attributes }: LiveInputProps) {
  const input = useRef<HTMLInputElement>(null);
  /** What the field told last. When that comes back as the value, the hand may already be further. */
  const known = useRef(value);
  const report = useEffectEvent((next: string) => {
    known.current = next;
    onLive(next);
  });

  useLayoutEffect(() => {
    if (!input.current || value === known.current) return;
    known.current = value;
    input.current.value = value;
  }, [value]);

  // React has one event for both: the value on the way and the chosen one.
  useEffect(() => {
    const field = input.current;
    if (!field) return;
    const frames = createPageCoalescer<string>((next) => report(next));
    const onTheWay = () => frames.push(field.value);
    field.addEventListener('input', onTheWay);
    field.addEventListener('change', frames.flush);
    return () => {
      field.removeEventListener('input', onTheWay);
      field.removeEventListener('change', frames.flush);
      frames.flush();
    };
  }, []);

  return <input {...attributes} ref={input} defaultValue={value} />;
}
