import { fnv1a } from '../../base/files/hash';
import { memoizeLatest, memoizeWeak } from '../../base/memoize';
import type { ProjectGraph } from '../graph/types';

/** Goes on with a hash. Most records stay the same while a program runs. */
const hashRecord = memoizeLatest((record: object, from: number): number => fnv1a(JSON.stringify(record), from));

function hashList(records: readonly object[], from: number): number {
  return records.reduce((hash: number, record, index) => hashRecord(record, index ? fnv1a(',', hash) : hash), from);
}

/** A hash by which equal graphs can be recognised. Fields that differ in every run aren't included. */
export const graphFingerprint = memoizeWeak(({ nodes, relations, structure, project }: ProjectGraph): string => {
  let hash = hashList(nodes, fnv1a('{"nodes":['));
  hash = hashList(relations, fnv1a('],"relations":[', hash));
  const events = structure?.events.map(({ id: _, at: __, ...event }) => event);
  const { variables, frames, dynamics, vanta, functionBlocks } = project ?? {};
  const others = {
    structure: structure && { ...structure, events },
    variables,
    frames,
    dynamics,
    vanta,
    functionBlocks,
  };
  const rest = JSON.stringify(others).slice(1);
  return fnv1a(rest === '}' ? ']}' : `],${rest}`, hash).toString(16);
});
