import type { ComponentProps, ReactNode, Ref } from 'react';

interface DockProps extends Omit<ComponentProps<'nav'>, 'children'> {
  ref?: Ref<HTMLElement>;
  label: string;
  /** `DockStone`s. */
  places: ReactNode;
  /** Works at hand, as small pictures or as buttons around them. */
  works?: ReactNode;
}

export function Dock({ ref, label, places, works, ...attributes }: DockProps) {
  return (
    <nav ref={ref} className="k-dock" aria-label={label} {...attributes}>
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
