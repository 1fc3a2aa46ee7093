import type { ReactNode } from 'react';

/** Says what an address looks like, and below it what is wrong. */
export function WrongAddress({ children }: { children: ReactNode }) {
  return (
    <div role="alert" className="wrong">
      <b dir="ltr">https://…</b>
      <p className="k-small">{children}</p>
    </div>
  );
}
