import type { ReactNode } from 'react';
import { useShallow } from 'zustand/shallow';
import type { LocalizedText } from '../../base/languages';
import type { BoardNode } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { Choice } from '../../ui/pieces/choice';

/** What each group of fields of a card gets. */
export interface NodeFieldsProps {
  node: BoardNode;
  patch(changes: Partial<BoardNode>): void;
}

/** What fields get that have nothing to do with the words on the card: they aren't rendered while these are typed. */
export interface NodeLooksProps extends Omit<NodeFieldsProps, 'node'> {
  node: NodeLooks;
}

type NodeLooks = Omit<BoardNode, 'text' | 'body'>;

/** All about a card but its words. Stays the same object while only these change. */
export const useNodeLooks = (node: BoardNode): NodeLooks =>
  useShallow(({ text, body, ...looks }: BoardNode): NodeLooks => looks)(node);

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
