import type { HTMLAttributes, MouseEventHandler, ReactNode } from 'react';
import { isolateParts } from '../../base/text';
import { shownTitle } from '../../model/board/shown-title';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../links/safe-link';

/** Other attributes are set on the button or link, or on the whole row. */
interface RowProps extends Omit<HTMLAttributes<HTMLElement>, 'title' | 'onClick'> {
  title: string;
  /** The second line. */
  note?: ReactNode;
  /** A `TileArt`, or a checkbox. */
  start?: ReactNode;
  /** Whether the row replaces the list by further rows. */
  leadsOn?: boolean;
  /** At most one tool. */
  end?: ReactNode;
  /** The row whose content is shown beside the list. */
  isCurrent?: boolean;
  /** An external address, opened in a new tab. */
  href?: string;
  onClick?: MouseEventHandler;
  disabled?: boolean;
}

/** An item in a list with the class "k-list". */
export function Row({ title, note, start, leadsOn, end, isCurrent, href, onClick, disabled, ...what }: RowProps) {
  const { locale } = useLocale();
  const content = (
    <>
      {start}
      <span className="words">
        <b dir="auto">{shownTitle(title, locale)}</b>
        {note && <span className="k-small">{typeof note === 'string' ? isolateParts(note) : note}</span>}
      </span>
      {leadsOn && (
        <span className="on" aria-hidden="true">
          ›
        </span>
      )}
    </>
  );
  const canBePressed = href || onClick;
  return (
    <li className="k-row" aria-current={isCurrent || undefined} {...(!canBePressed && what)}>
      {href && (
        <SafeLink className="what" href={href} onClick={onClick} {...what}>
          {content}
        </SafeLink>
      )}
      {!href && onClick && (
        <button type="button" className="what" disabled={disabled} onClick={onClick} {...what}>
          {content}
        </button>
      )}
      {!canBePressed && content}
      {end}
    </li>
  );
}
