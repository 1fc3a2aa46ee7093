import { listBoards } from '../board/board-path';
import type { BoardAsset } from '../board/types';
import { readProjectState } from './journal';
import type { StoredProject } from './types';

/** The data of files that the page hasn't taken yet. Several readings may run at once. */
const waiting = new Map<number, string[]>();
let readings = 0;

/** Reads a project as it was last saved, but leaves the data of its files to `takeNextFile`. */
export async function readWithoutFiles(id: string) {
  const state = await readProjectState(id);
  const files = filesIn(state.record);
  readings += 1;
  waiting.set(
    readings,
    files.map(({ src }) => src),
  );
  for (const file of files) file.src = '';
  return { state, reading: readings };
}

/** The data of the files in `filesIn(record)`, one after the other. */
export async function takeNextFile(reading: number): Promise<string> {
  const left = waiting.get(reading)!;
  const data = left.shift()!;
  if (left.length === 0) waiting.delete(reading);
  return data;
}

/** All files of a record, each once. In a damaged one, which the validators refuse, it may find none. */
export function filesIn(record: unknown): readonly BoardAsset[] {
  try {
    const { canvas } = (record as StoredProject).graph.project!;
    const files = new Set(listBoards(canvas!).flatMap(({ assets }) => Object.values(assets)));
    return [...files].filter(({ src }) => typeof src === 'string');
  } catch {
    return [];
  }
}
