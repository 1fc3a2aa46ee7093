import { ICON_PATHS, type IconName } from '../../content/drawings/icon-paths';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';

interface EditorToolProps {
  icon: string;
  label: string;
  /** Only for tools that can be switched on and off. */
  selected?: boolean;
  disabled?: boolean;
  action(): void;
}

const isIcon = (name: string): name is IconName => Object.hasOwn(ICON_PATHS, name);

/** A button of a panel, with its label below the icon. */
export function EditorTool({ icon, label, selected, disabled, action }: EditorToolProps) {
  return (
    <button
      type="button"
      className="vx-action-element"
      title={label}
      aria-pressed={selected}
      disabled={disabled}
      onClick={action}
    >
      {isIcon(icon) ? <Icon name={icon} /> : <MotifIcon name={icon} />}
      <span>{label}</span>
    </button>
  );
}
