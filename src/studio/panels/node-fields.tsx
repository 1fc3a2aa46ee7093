import type { ReactNode } from 'react';
import type { LocalizedText } from '../../base/languages';
import type { BoardNode } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { Choice } from '../../ui/pieces/choice';

/** What each group of fields of a card gets. */
export interface NodeFieldsProps {
  node: BoardNode;
  patch(changes: Partial<BoardNode>): void;
}

interface OptionsProps<Value extends string> {
  label: LocalizedText;
  options: Record<Value, LocalizedText>;
  value: Value;
  onChange(value: Value): void;
}

/** A choice between a few values with names. */
export function Options<Value extends string>({ label, options, value, onChange }: OptionsProps<Value>): ReactNode {
  const { p } = useLocale();
  const names = Object.keys(options) as Value[];
  return (
    <Choice
      label={p(label)}
      options={names.map((name) => ({ value: name, label: p(options[name]) }))}
      value={value}
      onChange={onChange}
    />
  );
}
