import type { ComponentProps, ReactNode, Ref } from 'react';

interface DockProps extends Omit<ComponentProps<'nav'>, 'children'> {
  ref?: Ref<HTMLElement>;
  label: string;
  /** `DockStone`s. */
  places: ReactNode;
  /** Current works, as small pictures or buttons around them. */
  works?: ReactNode;
}

export function Dock({ ref, label, places, works, ...attributes }: DockProps) {
  return (
    <nav ref={ref} className="k-dock" aria-label={label} {...attributes}>
      {places}
      {works && (
        <div className="beside">
          <i className="gap" />
          {works}
        </div>
      )}
    </nav>
  );
}

interface DockStoneProps extends Omit<ComponentProps<'button'>, 'type'> {
  /** Only visible in wide windows. In others the title bar names the current page. */
  label: string;
  isCurrent?: boolean;
}

/** A button for a page. */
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
