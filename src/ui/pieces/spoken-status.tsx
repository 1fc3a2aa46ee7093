import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';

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

/**
 * Tells screen readers what the person has just done where the focus stays and nothing else tells it. Returns the status to
 * render, and a function that says a text, also the same one again.
 */
export function useSpokenSteps(): [status: ReactNode, say: (text: string) => void] {
  const [last, setLast] = useState({ text: '', times: 0 });
  const say = (text: string) => setLast(({ times }) => ({ text, times: times + 1 }));
  return [last.text && <SpokenStatus key={last.times}>{last.text}</SpokenStatus>, say];
}
