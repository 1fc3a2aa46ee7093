import { Icon } from '../icons/icon';

interface CheckButtonProps {
  label: string;
  checked: boolean;
  disabled?: boolean;
  onChange: (checked: boolean) => void;
}

export function CheckButton({ label, checked, disabled, onChange }: CheckButtonProps) {
  return (
    <button
      type="button"
      className="k-check"
      aria-label={label}
      aria-pressed={checked}
      disabled={disabled}
      onClick={() => onChange(!checked)}
    >
      {checked && <Icon name="tick" size={20} />}
    </button>
  );
}
