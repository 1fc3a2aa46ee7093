interface ToolSelectProps<Value extends string> {
  options: readonly Value[];
  value: Value;
  disabled?: boolean;
  label(option: NoInfer<Value>): string;
  onChange(value: NoInfer<Value>): void;
}

export function ToolSelect<Value extends string>({
  options,
  value,
  disabled,
  label,
  onChange,
}: ToolSelectProps<Value>) {
  return (
    <select value={value} disabled={disabled} onChange={({ target }) => onChange(target.value as Value)}>
      {options.map((option) => (
        <option key={option} value={option}>
          {label(option)}
        </option>
      ))}
    </select>
  );
}
