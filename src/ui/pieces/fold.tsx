import type { ReactNode } from 'react';

interface FoldProps {
  title: string;
  /** What is inside, in a word: it shows while the fold is closed too. */
  note?: string;
  /** Only how it begins: afterwards it is the person's. */
  startsOpen?: boolean;
  children: ReactNode;
}

export function Fold({ title, note, startsOpen = false, children }: FoldProps) {
  return (
    <details className="k-fold" open={startsOpen}>
      <summary>
        {title}
        {note && <small>{note}</small>}
      </summary>
      <div>{children}</div>
    </details>
  );
}
