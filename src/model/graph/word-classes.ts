import type { DefinitionRole } from '../../content/concepts/definition-roles';
import { WORD_CLASSES, type WordClass } from '../../content/concepts/word-classes';

export function wordClassOf(id: string): WordClass {
  return WORD_CLASSES.find((wordClass) => wordClass.id === id) ?? WORD_CLASSES.at(-1)!;
}

/** The role of words of this class in the project graph. */
export function graphKindOfWordClass(id: string): DefinitionRole {
  switch (wordClassOf(id).structural_role) {
    case 'relation':
    case 'junction':
      return 'relation';
    case 'process':
      return 'effect';
    case 'scope':
    case 'composite':
      return 'order';
    default:
      return 'element';
  }
}
