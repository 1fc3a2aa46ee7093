import { Fragment, memo, useEffect, useLayoutEffect, useRef } from 'react';
import { daysBetween, localDateOf, timeOf } from '../../base/dates';
import { type TimeFormats, timeFormats } from '../../base/time-formats';
import { useLocale } from '../../shell/language/locale';
import { useToday } from '../../ui/use-minute';
import type { LineMessage } from './contacts';

interface MessageListProps {
  messages: readonly LineMessage[];
}

/** The messages of a thread. It stands at its end, and stays where it is when older ones come in above. */
export const MessageList = memo(function MessageList({ messages }: MessageListProps) {
  const { locale } = useLocale();
  const list = useRef<HTMLOListElement>(null);
  const formats = timeFormats(locale);
  const today = useToday();
  const [first] = messages;
  const last = messages.at(-1);
  /** The height below the old first message. */
  const seen = useRef({ last: '', fromEnd: 0 });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the list has changed at one of its ends
  useLayoutEffect(() => {
    const { scrollHeight } = list.current!;
    const isNew = seen.current.last !== last?.id;
    list.current!.scrollTop = isNew ? scrollHeight : scrollHeight - seen.current.fromEnd;
    seen.current.last = last?.id ?? '';
    return () => {
      // Runs before the next messages are in place.
      if (list.current) seen.current.fromEnd = list.current.scrollHeight - list.current.scrollTop;
    };
  }, [first?.id, last?.id]);

  useEffect(() => keepDistanceFromEnd(list.current!), []);

  // Screen readers read out what is added, but not what was there already.
  const hasMessages = messages.length > 0;
  useEffect(() => {
    if (hasMessages) list.current!.setAttribute('aria-live', 'polite');
  }, [hasMessages]);

  return (
    <ol ref={list} className="foundation-messenger-messages">
      {messages.map((message, index) => {
        const { id, own, body, created_at } = message;
        const time = new Date(created_at);
        const day = localDateOf(time);
        const before = messages[index - 1];
        return (
          <Fragment key={id}>
            {(!before || localDateOf(new Date(before.created_at)) !== day) && (
              <li className="day k-small">
                <time dateTime={day}>{dayText(day, today, formats)}</time>
              </li>
            )}
            <li data-own={own}>
              <p dir="auto">{body}</p>
              <time dateTime={created_at}>{formats.clock.format(time)}</time>
            </li>
          </Fragment>
        );
      })}
    </ol>
  );
});

/** "heute", "gestern" or "26. Dezember 2026" */
function dayText(day: string, today: string, formats: TimeFormats): string {
  const distance = daysBetween(today, day);
  return distance < -1 ? formats.day.format(timeOf(day)) : formats.nearDay.format(distance, 'day');
}

/** When the list gets less room, for example by the keyboard, the same message stands at its foot as before. */
function keepDistanceFromEnd(list: HTMLElement): () => void {
  let distance = 0;
  const end = () => list.scrollHeight - list.clientHeight;
  const note = () => {
    distance = end() - list.scrollTop;
  };
  const observer = new ResizeObserver(() => {
    list.scrollTop = end() - distance;
  });
  list.addEventListener('scroll', note, { passive: true });
  observer.observe(list);
  return () => {
    list.removeEventListener('scroll', note);
    observer.disconnect();
  };
}
