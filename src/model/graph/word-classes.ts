import { WORD_CLASSES, type WordClass } from '../../content/concepts/word-classes';

export function wordClassOf(id: string): WordClass {
  return WORD_CLASSES.find((wordClass) => wordClass.id === id) ?? WORD_CLASSES.at(-1)!;
}
