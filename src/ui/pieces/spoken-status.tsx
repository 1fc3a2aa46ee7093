import { useEffect, useEffectEvent, useState } from 'react';

/** Time in milliseconds after which screen readers know an empty status and have said where the focus is. */
const PAUSE = 400;
/** Then it's empty again: whenever a dialog closes, screen readers say all that a status behind it holds. */
const LENGTH = 5000;

interface SpokenStatusProps {
  children: string;
  /** Whether the person has heard it by then in another way. */
  isHeard?(): boolean;
}

/** Tells screen readers what everybody else sees at a glance, also when it arrives together with the page. */
export function SpokenStatus({ children, isHeard }: SpokenStatusProps) {
  const [said, setSaid] = useState('');
  const say = useEffectEvent((text: string) => setSaid(isHeard?.() ? '' : text));
  useEffect(() => {
    const timers = [setTimeout(() => say(children), PAUSE), setTimeout(() => setSaid(''), PAUSE + LENGTH)];
    return () => timers.forEach(clearTimeout);
  }, [children]);
  return (
    <p className="k-hidden" role="status">
      {said}
    </p>
  );
}
