import { useEffect, useEffectEvent, useState } from 'react';

/** Time in milliseconds after which screen readers know an empty status and have said where the focus is. */
const PAUSE = 400;
/** Then it's empty again: whenever a dialog closes, screen readers say all that a status behind it holds. */
const LENGTH = 5000;

interface SpokenStatusProps {
  children: string;
  /** Whether the person has heard it by then in another way. */
  isHeard?(): boolean;
  /** Whether it's said after the name of the page, which arrives at the same time. */
  isLater?: boolean;
}

/** Tells screen readers what everybody else sees at a glance, also when it arrives together with the page. */
export function SpokenStatus({ children, isHeard, isLater = false }: SpokenStatusProps) {
  const [said, setSaid] = useState('');
  const say = useEffectEvent((text: string) => setSaid(isHeard?.() ? '' : text));
  useEffect(() => {
    const pause = isLater ? 2 * PAUSE : PAUSE;
    const timers = [setTimeout(() => say(children), pause), setTimeout(() => setSaid(''), pause + LENGTH)];
    return () => timers.forEach(clearTimeout);
  }, [children, isLater]);
  return (
    <p className="k-hidden" role="status">
      {said}
    </p>
  );
}
