import type { LinePublication, PublishedBlock } from '../../../model/lines/published-line';

/** A publication with those of its blocks that still exist. */
export interface TimelinePublication extends LinePublication {
  blocks: readonly PublishedBlock[];
}

export const publicationBlocks = (
  { blockIds }: LinePublication,
  blocks: readonly PublishedBlock[],
): readonly PublishedBlock[] => blockIds.flatMap((id) => blocks.find((block) => block.id === id) ?? []);

/** The publications of a line, oldest first. */
export const timelineOf = (
  publications: readonly LinePublication[] | undefined,
  blocks: readonly PublishedBlock[],
): readonly TimelinePublication[] =>
  (publications ?? [])
    .map((publication) => ({ ...publication, blocks: publicationBlocks(publication, blocks) }))
    .sort((one, other) => one.revision - other.revision);

/** The oldest publication above a revision of which there is still something to read. */
export const firstAbove = (
  timeline: readonly TimelinePublication[],
  revision: number,
): TimelinePublication | undefined => timeline.find((entry) => entry.revision > revision && entry.blocks.length > 0);

interface Visit {
  /** The newest revision that the person has seen, or 0 on their first visit. */
  seen: number;
  /** The line's current revision. */
  revision: number;
  /** The publications of which unread notifications tell. */
  notified: ReadonlySet<string>;
}

/** The oldest publication that the person hasn't read. On a first visit nothing is new, except what was notified. */
export function sinceTarget(
  timeline: readonly TimelinePublication[],
  { seen, revision, notified }: Visit,
): TimelinePublication | undefined {
  const isNew = firstAbove(timeline, seen || revision);
  const isNotified = timeline.find(({ id, blocks }) => notified.has(id) && blocks.length > 0);
  return isNotified && (!isNew || isNotified.revision < isNew.revision) ? isNotified : isNew;
}

/**
 * The revision that counts as seen after reading a block. Only a block of the oldest unread publication moves it, so
 * that nothing is skipped.
 */
export function visitAfter(timeline: readonly TimelinePublication[], visit: number, blockId: string): number {
  const next = firstAbove(timeline, visit);
  return next?.blockIds.includes(blockId) ? next.revision : visit;
}
