import { type ReactNode, useRef, useState } from 'react';
import { usePrinted } from '../use-printed';

interface FoldProps {
  title: string;
  /** A short summary that is also visible while the fold is closed. */
  note?: string;
  className?: string;
  /** Opens the fold, also when it changes to true later. Only the person closes it. */
  startsOpen?: boolean;
  /** It holds nothing but text. The Tab key stops there, as screen readers don't read on from an unfolded button by arrow keys. */
  isText?: boolean;
  /** Part of an article, which is printed whole. */
  opensOnPaper?: boolean;
  /** Called when the fold has opened and its content is in the page. */
  onOpened?(fold: HTMLElement): void;
  /** Only rendered while visible, so that long lists in closed folds are fast. */
  children: ReactNode;
}

export function Fold({
  title,
  note,
  className = '',
  startsOpen = false,
  isText,
  opensOnPaper = false,
  onOpened,
  children,
}: FoldProps) {
  const fold = useRef<HTMLDetailsElement>(null);
  const isPrinted = usePrinted(fold) && opensOnPaper;
  const [isOpen, setIsOpen] = useState(startsOpen);
  const [isAsked, setIsAsked] = useState(startsOpen);
  if (startsOpen !== isAsked) {
    setIsAsked(startsOpen);
    if (startsOpen) setIsOpen(true);
  }
  return (
    <details
      ref={fold}
      className={`k-fold ${className}`.trimEnd()}
      open={isOpen || isPrinted}
      onToggle={({ currentTarget }) => currentTarget.open && onOpened?.(currentTarget)}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a summary is a button, and answers to keys with a click */}
      <summary
        onClick={(event) => {
          event.preventDefault();
          setIsOpen(!isOpen);
        }}
      >
        <bdi>{title}</bdi>
        {note && (
          <>
            {' '}
            <small>{note}</small>
          </>
        )}
      </summary>
      {(isOpen || isPrinted) && <div tabIndex={isText ? 0 : undefined}>{children}</div>}
    </details>
  );
}
