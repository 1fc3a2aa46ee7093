import { useEffect, useRef, useState } from 'react';
import { asRecord, isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { requestServerJson } from '../../shell/server/requests';

/** As the server sends it. */
export interface ElementReply {
  id: string;
  /** The author's name. */
  name: string;
  body: string;
  is_owner: boolean;
  /** The author's public id. */
  public_id: string;
}

/** Ids come from catalogues: "/" or "?" in them would name another endpoint. The server expects ":" as it is. */
export const pathId = (id: string): string => encodeURIComponent(id).replaceAll('%3A', ':');

interface Replies {
  replies: readonly ElementReply[];
  /** Whether there are older ones. */
  more: boolean;
}

const NO_REPLIES: Replies = { replies: [], more: false };

/** The newest replies on an element. Of several loads only the one that started last counts. */
export function useReplies(elementId: string) {
  const [shown, setShown] = useState(NO_REPLIES);
  const [isLoading, setIsLoading] = useState(true);
  const [error, setError] = useState<unknown>();
  const latest = useRef<AbortController>(undefined);
  /** How many the person has asked for. Until then the server decides. */
  const most = useRef<number>(undefined);

  const load = async () => {
    latest.current?.abort();
    const run = new AbortController();
    latest.current = run;
    setIsLoading(true);
    const { signal } = run;
    try {
      const path = `/api/korvo/elements/${pathId(elementId)}${most.current ? `?most=${most.current}` : ''}`;
      const found = readReplies(await requestServerJson(path, 'GET', undefined, { signal }));
      if (signal.aborted) return;
      setShown(found);
      setError(undefined);
    } catch (failure) {
      if (signal.aborted) return;
      setError(failure);
    }
    setIsLoading(false);
  };

  const loadOlder = () => {
    most.current = 2 * shown.replies.length;
    return load();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the function only depends on the element
  useEffect(() => {
    setShown(NO_REPLIES);
    most.current = undefined;
    void load();
    return () => latest.current?.abort();
  }, [elementId]);

  return { ...shown, isLoading, error, load, loadOlder };
}

const isReply = (value: unknown): value is ElementReply =>
  isPlainObject(value) && [value.id, value.name, value.body, value.public_id].every((text) => typeof text === 'string');

function readReplies(answer: unknown): Replies {
  const { replies, more } = asRecord(answer);
  return Array.isArray(replies) && replies.every(isReply) ? { replies, more: more === true } : refuse('unavailable');
}
