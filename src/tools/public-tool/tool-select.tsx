interface ToolSelectProps<Value extends string> {
  options: readonly Value[];
  value: Value;
  label(option: NoInfer<Value>): string;
  onChange(value: NoInfer<Value>): void;
}

export function ToolSelect<Value extends string>({ options, value, label, onChange }: ToolSelectProps<Value>) {
  return (
    <select value={value} onChange={({ target }) => onChange(target.value as Value)}>
      {options.map((option) => (
        <option key={option} value={option}>
          {label(option)}
        </option>
      ))}
    </select>
  );
}
