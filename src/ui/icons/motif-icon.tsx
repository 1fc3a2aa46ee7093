import type { CSSProperties } from 'react';
import { TURNING_MOTIFS } from '../../content/drawings/motif-paths';
import { motifPath } from '../../model/pictures/motifs';
import { Drawing } from './drawing';

interface MotifIconProps {
  /** May come from stored data: unknown names draw the icon "element". */
  name: string;
  className?: string;
  style?: CSSProperties;
}

export function MotifIcon({ name, className = '', style }: MotifIconProps) {
  return (
    <Drawing
      className={`vx-mm-motif ${className}`.trimEnd()}
      style={style}
      lines={motifPath(name)}
      data-symbol={name}
      data-turn={TURNING_MOTIFS.has(name) || undefined}
    />
  );
}

interface MotifActionButtonProps {
  /** The words below the motif. */
  name: string;
  motif: string;
  onClick?: () => void;
  disabled?: boolean;
  active?: boolean;
  type?: 'button' | 'submit' | 'reset';
}

export function MotifActionButton({
  name,
  motif,
  onClick,
  disabled = false,
  active = false,
  type = 'button',
}: MotifActionButtonProps) {
  return (
    <button
      type={type}
      className="vx-action-element"
      data-vx-control
      aria-label={name}
      aria-pressed={active || undefined}
      disabled={disabled}
      onClick={onClick}
    >
      <MotifIcon name={motif} />
      <span>{name}</span>
    </button>
  );
}
