import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { isLocaleIndex, type NodeDefinition, resolveNodeDefinition } from '../graph/definitions';
import type { WordEntry } from '../graph/word-model';
import type { BoardNode } from './types';

/** Whether the node's text comes from a definition and can't be edited. */
export function isDefinitionBound({ officialDefinitionId, functionModelId, dictra }: Partial<BoardNode>): boolean {
  return !!(officialDefinitionId || functionModelId || dictra);
}

/** Replaces the texts of a bound node by those of its definition; notes about something get the kind "thought". */
export function bindToDefinition(node: BoardNode): BoardNode {
  const { noteFor, dictra, functionModelId, officialDefinitionId, definitionLocale } = node;
  if (noteFor) return isDefinitionBound(node) ? refuse('note-anchor') : { ...node, ruvKind: 'thought' };
  if (functionModelId && !dictra && (officialDefinitionId || !isLocaleIndex(definitionLocale))) {
    refuse('invalid-function-model');
  }
  const definition = resolveNodeDefinition(node);
  if (!definition) return node;
  const { title, definition: body, role, source } = definition;
  // The link for a very long word would exceed the limit of a source.
  if (source.length > 500) refuse('invalid-dictra');
  return { ...node, text: title, body, source, ruvKind: role, word: definedWord(node, definition) };
}

function definedWord({ id, word }: BoardNode, { title, definition, role, source }: NodeDefinition): WordEntry {
  const aliases = word?.aliases.length === 0 ? word.aliases : [];
  const fields = { form: cutText(title, 120), meaning: definition, kind: role, aliases, context: '', source };
  return word ? patched(word, { ...fields, lexical: undefined }) : { id, ...fields };
}
