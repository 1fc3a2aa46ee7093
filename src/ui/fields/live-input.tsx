import { type ComponentProps, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { createPageCoalescer } from '../motion/frame-coalescer';

export type LiveInputAttributes = Omit<ComponentProps<'input'>, 'value' | 'defaultValue' | 'onChange' | 'type' | 'ref'>;

interface LiveInputProps extends LiveInputAttributes {
  type: 'color' | 'range';
  value: string;
  onLive: (value: string) => void;
}

/** Reports intermediate values once per frame, and the final one at once. For changes with a live preview. */
export function LiveInput({ value, onLive, ...attributes }: LiveInputProps) {
  const input = useRef<HTMLInputElement>(null);
  /** The last value reported. Ignored when it returns as `value`, since the input may have moved on. */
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

  // React has one event for both intermediate and final values.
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
