import { type RefObject, useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { PublishedLine } from '../../../model/lines/published-line';
import { followScroll } from '../../../ui/motion/use-stored-scroll';
import { readLinePosition, readLineVisit, recordLineVisit, saveLinePosition } from '../memory';
import type { LineNotificationsState } from '../use-notifications';
import { scrollContainerOf } from './history-return';
import { sinceTarget, type TimelinePublication, timelineOf, visitAfter } from './reading-progress';

/** What an address asks for. */
export interface LineTarget {
  id: string;
  blockId?: string;
  publicationId?: string;
}

interface ReadingOptions {
  line: PublishedLine;
  target: LineTarget;
  notifications: LineNotificationsState;
  article: RefObject<HTMLElement | null>;
  /** Focuses the reader when it opens. */
  takesFocus: boolean;
}

/** The part of the window in which a block counts as read. The last block can reach it, too: see `.line-blocks`. */
const READING_BAND = '-22% 0px -36% 0px';

export const blockElementId = (id: string): string => `foundation-block-${id}`;

/** Follows what the person reads: what is new to them, where they stopped, and which notifications are settled. */
export function useReading({ line, target, notifications, article, takesFocus }: ReadingOptions) {
  const { id, revision, draft } = line;
  const timeline = useMemo(() => timelineOf(line.timeline, draft.line), [line.timeline, draft.line]);
  const [seen, setSeen] = useState(() => readLineVisit(id));
  const [targetBlock, setTargetBlock] = useState<string>();
  const [lastBlock, setLastBlock] = useState<string>();
  const asked = timeline.find((entry) => entry.id === target.publicationId);
  /** Already known before the page has scrolled there, since a person may go back at once. */
  const [publication = asked?.id, setPublication] = useState<string>();
  const unread = notifications.items.filter((item) => item.elementId === id && !item.readAt);
  const notified = new Set(unread.map((item) => item.publicationId));
  const since = sinceTarget(timeline, { seen, revision, notified });

  const moveVisit = (next: number) => {
    recordLineVisit(id, next);
    setSeen((before) => Math.max(before, next));
  };

  const markSeen = (blockId: string) => {
    setLastBlock(blockId);
    const visit = readLineVisit(id);
    const next = visitAfter(timeline, visit, blockId);
    if (next > visit) moveVisit(next);
  };
  const markScrolledTo = useEffectEvent(markSeen);

  const show = (blockId: string): boolean => {
    const block = article.current?.querySelector<HTMLElement>(`#${CSS.escape(blockElementId(blockId))}`);
    if (!block) return false;
    setTargetBlock(blockId);
    // A short block ends above the band that is watched.
    markSeen(blockId);
    block.scrollIntoView({ block: 'start' });
    block.focus({ preventScroll: true });
    return true;
  };

  /** Goes to a block, by default the first one of the publication. */
  const readPublication = (entry: TimelinePublication, blockId = entry.blocks[0]?.id) => {
    if (blockId === undefined || !show(blockId) || entry !== since) return;
    setPublication(entry.id);
    moveVisit(entry.revision);
  };

  const applyTarget = useEffectEvent(({ blockId, publicationId }: Omit<LineTarget, 'id'>) => {
    const isShown = blockId !== undefined && show(blockId);
    if (!isShown && asked?.blocks[0]) show(asked.blocks[0].id);
    if (blockId !== undefined || publicationId !== undefined) return;
    const offset = readLinePosition(id);
    if (offset > 0) scrollContainerOf(article.current!).scrollTop = offset;
    // On a slow phone, the person may already have pressed something in it.
    const isInUse = article.current!.contains(document.activeElement);
    if (takesFocus && !isInUse) article.current!.focus({ preventScroll: true });
  });
  const { blockId, publicationId } = target;
  useEffect(() => {
    const frame = requestAnimationFrame(() => applyTarget({ blockId, publicationId }));
    return () => cancelAnimationFrame(frame);
  }, [blockId, publicationId]);

  useEffect(() => recordLineVisit(id, seen || revision), [id, revision, seen]);

  useEffect(
    () => followScroll(scrollContainerOf(article.current!), (offset) => saveLinePosition(id, offset)),
    [id, article],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies(draft.line): other blocks have other elements
  useEffect(() => {
    const observer = new IntersectionObserver(
      (entries) => {
        const inBand = entries.find(({ isIntersecting }) => isIntersecting);
        if (inBand) markScrolledTo((inBand.target as HTMLElement).dataset.blockId!);
      },
      { rootMargin: READING_BAND },
    );
    for (const block of article.current!.querySelectorAll('[data-block-id]')) observer.observe(block);
    return () => observer.disconnect();
  }, [draft.line, article]);

  const settleNotifications = useEffectEvent(() => {
    for (const item of unread) {
      if ((item.blockId && item.blockId === lastBlock) || item.publicationId === publication) {
        void notifications.read(item);
      }
    }
  });
  const unreadIds = unread.map((item) => item.id).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies(lastBlock): what was read may settle a notification
  // biome-ignore lint/correctness/useExhaustiveDependencies(publication): as above
  // biome-ignore lint/correctness/useExhaustiveDependencies(unreadIds): a new notification may already be settled
  useEffect(() => settleNotifications(), [lastBlock, publication, unreadIds]);

  return { timeline, since, targetBlock, readPublication };
}
