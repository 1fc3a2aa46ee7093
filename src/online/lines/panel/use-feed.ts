import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type PublishedLine, readPublishedLines } from '../../../model/lines/published-line';
import { hasMore, listIn, requestFoundation, statusOfFailure } from '../service';

interface Feed {
  lines: readonly PublishedLine[];
  more: boolean;
}

interface LoadOptions {
  from?: number;
  signal?: AbortSignal;
  /** Loads further pages until there are so many rows. */
  atLeast?: number;
}

/** One entry for each line: the newest one, at the place of the first. */
const newestOfEachLine = (lines: readonly PublishedLine[]): readonly PublishedLine[] => [
  ...new Map(lines.map((line) => [line.id, line])).values(),
];

/** The public lines, page by page. Disabled it loads nothing. */
export function useFeed(isEnabled: boolean, rowsBefore: () => number) {
  const [feed, setFeed] = useState<Feed>();
  const [failure, setFailure] = useState<number>();
  const [isLoading, setIsLoading] = useState(false);
  /** How many rows the server has sent, also broken and repeated ones. */
  const rows = useRef(0);
  const generation = useRef(0);

  const load = async ({ from = 0, signal, atLeast = 0 }: LoadOptions = {}): Promise<void> => {
    const current = ++generation.current;
    const isStale = () => signal?.aborted || current !== generation.current;
    setIsLoading(true);
    setFailure(undefined);
    try {
      const lines: PublishedLine[] = [];
      let offset = from;
      let more = true;
      do {
        const answer = await requestFoundation(`/public${offset > 0 ? `?offset=${offset}` : ''}`, { signal });
        if (isStale()) return;
        const page = listIn(answer, 'lines');
        lines.push(...readPublishedLines(page));
        offset += page.length;
        more = hasMore(answer) && page.length > 0;
      } while (more && offset < atLeast);
      rows.current = offset;
      setFeed((before) => ({ lines: newestOfEachLine([...((from > 0 && before?.lines) || []), ...lines]), more }));
    } catch (error) {
      if (!isStale()) setFailure(statusOfFailure(error));
    } finally {
      if (!isStale()) setIsLoading(false);
    }
  };

  const start = useEffectEvent((signal: AbortSignal) => load({ signal, atLeast: rowsBefore() }));
  useEffect(() => {
    if (!isEnabled) return;
    const life = new AbortController();
    void start(life.signal);
    return () => life.abort();
  }, [isEnabled]);

  return {
    feed,
    /** See `statusOfFailure`. */
    failure,
    isLoading,
    rows: () => rows.current,
    reload: () => load(),
    loadMore: () => load({ from: rows.current }),
  };
}
