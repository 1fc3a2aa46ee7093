import { type ComponentProps, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { createPageCoalescer } from '../motion/frame-coalescer';

interface ColourInputProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'type'> {
  /** "#rrggbb": the browser's field knows no other form. */
  value: string;
  onChange: (colour: string) => void;
}

/** Tells the colour while it is being chosen, once a frame. */
export function ColourInput({ value, onChange, ...attributes }: ColourInputProps) {
  const input = useRef<HTMLInputElement>(null);
  const isChoosing = useRef(false);
  const report = useEffectEvent(onChange);

  useLayoutEffect(() => {
    if (input.current && !isChoosing.current) input.current.value = value;
  });

  // React has one event for both: the colour on the way and the chosen one.
  useEffect(() => {
    const field = input.current;
    if (!field) return;
    const frames = createPageCoalescer<string>((colour) => report(colour));
    const onTheWay = () => {
      isChoosing.current = true;
      frames.push(field.value);
    };
    const onChosen = () => {
      isChoosing.current = false;
      frames.flush();
    };
    field.addEventListener('input', onTheWay);
    field.addEventListener('change', onChosen);
    return () => {
      field.removeEventListener('input', onTheWay);
      field.removeEventListener('change', onChosen);
      frames.flush();
    };
  }, []);

  return <input className="k-colour" {...attributes} ref={input} type="color" defaultValue={value} />;
}
