import { ICON_PATHS, type IconName } from '../../content/drawings/icon-paths';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';

interface EditorToolProps {
  icon: string;
  label: string;
  /** Only for tools that can be switched on and off. */
  selected?: boolean;
  disabled?: boolean;
  /** There is no further step. The button stays, so that it keeps the focus. */
  isAtEnd?: boolean;
  action(): void;
}

const isIcon = (name: string): name is IconName => Object.hasOwn(ICON_PATHS, name);

/** A button of a panel, with its label below the icon. */
export function EditorTool({ icon, label, selected, disabled, isAtEnd = false, action }: EditorToolProps) {
  return (
    <button
      type="button"
      className="vx-action-element"
      title={label}
      aria-pressed={selected}
      disabled={disabled}
      aria-disabled={isAtEnd || undefined}
      onClick={isAtEnd ? undefined : action}
    >
      {isIcon(icon) ? <Icon name={icon} /> : <MotifIcon name={icon} />}
      <span>{label}</span>
    </button>
  );
}
