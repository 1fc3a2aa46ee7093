import { type ReactNode, useState } from 'react';

interface FoldProps {
  title: string;
  /** What is inside, in a word: it shows while the fold is closed too. */
  note?: string;
  className?: string;
  /** Opens it, also later, when what is inside becomes important. Closing is up to the person. */
  startsOpen?: boolean;
  /** Only drawn while they can be seen, so that long lists in closed folds cost nothing. */
  children: ReactNode;
}

export function Fold({ title, note, className = '', startsOpen = false, children }: FoldProps) {
  const [isOpen, setIsOpen] = useState(startsOpen);
  const [isAsked, setIsAsked] = useState(startsOpen);
  if (startsOpen !== isAsked) {
    setIsAsked(startsOpen);
    if (startsOpen) setIsOpen(true);
  }
  return (
    <details className={`k-fold ${className}`.trimEnd()} open={isOpen}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a summary is a button, and answers to keys with a click */}
      <summary
        onClick={(event) => {
          event.preventDefault();
          setIsOpen(!isOpen);
        }}
      >
        {title}
        {note && (
          <>
            {' '}
            <small>{note}</small>
          </>
        )}
      </summary>
      {isOpen && <div>{children}</div>}
    </details>
  );
}
