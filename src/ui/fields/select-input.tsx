interface SelectInputProps<Value extends string> {
  /** Only without a visible label. */
  'aria-label'?: string;
  options: readonly Value[];
  value: Value;
  disabled?: boolean;
  label(option: NoInfer<Value>): string;
  onChange(value: NoInfer<Value>): void;
}

/** Chooses one of a few fixed values. */
export function SelectInput<Value extends string>({
  'aria-label': ariaLabel,
  options,
  value,
  disabled,
  label,
  onChange,
}: SelectInputProps<Value>) {
  return (
    <select
      aria-label={ariaLabel}
      value={value}
      disabled={disabled}
      onChange={({ target }) => onChange(target.value as Value)}
    >
      {options.map((option) => (
        <option key={option} value={option}>
          {label(option)}
        </option>
      ))}
    </select>
  );
}
