import { useEffect, useState } from 'react';

/** Time in milliseconds after which screen readers know an empty status and have said where the focus is. */
const PAUSE = 400;

/** Tells screen readers what everybody else sees at a glance, also when it arrives together with the page. */
export function SpokenStatus({ children }: { children: string }) {
  const [said, setSaid] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setSaid(children), PAUSE);
    return () => clearTimeout(timer);
  }, [children]);
  return (
    <p className="k-hidden" role="status">
      {said}
    </p>
  );
}
