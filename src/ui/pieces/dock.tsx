import type { ComponentProps, ReactNode, Ref } from 'react';

interface DockProps extends Omit<ComponentProps<'nav'>, 'children'> {
  ref?: Ref<HTMLElement>;
  label: string;
  /** `DockStone`s. */
  places: ReactNode;
  /** The `DockStone` of the open page, when it lies before the places. */
  before?: ReactNode;
  /** Current works, as small pictures or buttons around them. */
  works?: ReactNode;
}

export function Dock({ ref, label, places, before, works, ...attributes }: DockProps) {
  return (
    <nav ref={ref} className="k-dock" aria-label={label} {...attributes}>
      {before && <div className="before">{before}</div>}
      {places}
      {works && (
        <div className="beside">
          <i className="gap" />
          {works}
        </div>
      )}
      {before && <i className="balance" />}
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
