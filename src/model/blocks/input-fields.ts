import type { LocalizedText } from '../../base/languages';
import type { BoardNode } from '../board/types';
import type { BlockField } from './block';
import { getBlock } from './registry';
import { FIELD_LABELS } from './titles';

/** The fields of a block that its inputs can fill, in their order. */
export function inputFields({ operation }: BoardNode): readonly BlockField[] {
  const fields = operation ? (getBlock(operation.type)?.fields ?? []) : [];
  return fields.filter(({ kind, initial }) => kind === 'number' && initial === null);
}

/** The name of the field that an input fills. */
export const fieldForInput = (node: BoardNode, index: number): LocalizedText =>
  inputFields(node)[index]?.label ?? FIELD_LABELS.value;
