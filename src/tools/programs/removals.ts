import type { LocalizedText } from '../../base/languages';
import type { ProgramChange, ProgramChanges } from '../../model/script/program-changes';
import { COUNTED_TEXTS } from './texts';

interface Removal {
  /** In singular and plural. */
  text: readonly [LocalizedText, LocalizedText];
  count: number;
  changes: readonly ProgramChange[];
}

const ON_BOARDS = new Set<ProgramChange['kind']>(['element', 'order', 'relation']);

/** What a program removes: elements with their connections, and variables, programs and the like. */
export function removalsIn({ removed }: ProgramChanges): Removal[] {
  const onBoards = removed.filter(({ kind }) => ON_BOARDS.has(kind));
  const others = removed.filter(({ kind }) => !ON_BOARDS.has(kind));
  const elements = onBoards.filter(({ kind }) => kind !== 'relation').length;
  const removals: Removal[] = [
    elements > 0
      ? { text: COUNTED_TEXTS.elementsGo, count: elements, changes: onBoards }
      : { text: COUNTED_TEXTS.connectionsGo, count: onBoards.length, changes: onBoards },
    { text: COUNTED_TEXTS.othersGo, count: others.length, changes: others },
  ];
  return removals.filter(({ changes }) => changes.length > 0);
}
