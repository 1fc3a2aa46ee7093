import type { ComponentProps, ReactNode } from 'react';

interface DockProps {
  label: string;
  /** `DockStone`s. */
  places: ReactNode;
  /** Works at hand, as small pictures of the class "k-art". */
  works?: ReactNode;
}

export function Dock({ label, places, works }: DockProps) {
  return (
    <nav className="k-dock" aria-label={label}>
      {places}
      {works && <i className="gap" />}
      {works}
    </nav>
  );
}

interface DockStoneProps extends Omit<ComponentProps<'button'>, 'type'> {
  /** Stones have no words: the title bar names the current place. */
  label: string;
  isCurrent?: boolean;
}

/** A place to go. */
export function DockStone({ label, isCurrent, ...attributes }: DockStoneProps) {
  return (
    <button
      type="button"
      className="k-stone"
      aria-label={label}
      aria-current={isCurrent ? 'page' : undefined}
      {...attributes}
    />
  );
}
