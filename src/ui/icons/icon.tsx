import { type ComponentProps, memo } from 'react';
import { ICON_PATHS, type IconName, TURNING_ICONS } from '../../content/drawings/icon-paths';
import { Drawing } from './drawing';

/** Lines are 1.6 pixels wide at every size; the smallest icons need thinner ones to stay legible. */
const lineWidth = (size: number) => Math.min(4.5, 78 / size);

/** An icon on a tool or button; 24 pixels by default. */
export const Icon = memo(({ name, size }: { name: IconName; size?: number }) => (
  <Drawing
    className="k-motif"
    lines={ICON_PATHS[name]}
    style={size ? { width: size, height: size, strokeWidth: lineWidth(size) } : undefined}
    data-turn={TURNING_ICONS.has(name) || undefined}
  />
));

interface IconButtonProps extends Omit<ComponentProps<'button'>, 'name' | 'type'> {
  name: IconName;
  label: string;
  active?: boolean;
}

/** A button with only an icon. The label is for screen readers. */
export function IconButton({ name, label, active, className = '', children, ...attributes }: IconButtonProps) {
  return (
    <button
      type="button"
      className={`vx-icon-button k-tool${active ? ' is-active' : ''} ${className}`.trimEnd()}
      aria-label={label}
      title={label}
      aria-pressed={active}
      {...attributes}
    >
      <Icon name={name} />
      {children}
    </button>
  );
}
