import type { ComponentProps, CSSProperties } from 'react';
import type { AgendaKind } from '../../content/vocabulary/agenda-kinds';
import { SYSTEM_ICON_BASE, systemIconUrl } from '../../model/pictures/icon-paths';
import { resolveAssetUrl } from '../../shell/files/assets';

/** A decorative picture. System icons are transparent line drawings: CSS adapts them to the tone. */
function Picture({ path, className = '', ...attributes }: ComponentProps<'img'> & { path: string }) {
  const classes = path.startsWith(SYSTEM_ICON_BASE) ? `k-ink ${className}`.trimEnd() : className;
  return <img alt="" draggable={false} {...attributes} className={classes || undefined} src={resolveAssetUrl(path)} />;
}

/** The system icon of a place or kind. Zoom flights find it by its attribute. */
export function GlyphIcon({ kind = 'order' }: { kind?: string }) {
  return <Picture path={systemIconUrl(kind)} data-korvo-icon="" data-symbol={kind} />;
}

interface SymbolIconProps {
  name: string;
  className?: string;
  style?: CSSProperties;
}

/** A system icon with the size and attributes of a motif. */
export function SymbolIcon({ name, className = '', style }: SymbolIconProps) {
  return (
    <Picture
      path={systemIconUrl(name)}
      className={`vx-mm-motif ${className}`.trimEnd()}
      style={style}
      aria-hidden="true"
      data-korvo-icon=""
      data-symbol={name}
    />
  );
}

/** Any picture used as an icon, without data attributes. */
export function PlainSymbolIcon({ name = 'element', src }: { name?: string; src?: string }) {
  return <Picture path={src ?? systemIconUrl(name)} />;
}

export function AgendaKindIcon({ kind }: { kind: AgendaKind }) {
  const icon = kind === 'event' ? 'appointment' : kind;
  return <Picture path={systemIconUrl(icon)} className="kpo-agenda-icon" width={24} height={24} />;
}
