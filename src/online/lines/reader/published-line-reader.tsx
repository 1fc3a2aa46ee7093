import { useEffect, useRef, useState } from 'react';
import { onPageRestored } from '../../../base/page-cache';
import { type PublishedLine, readPublishedLine } from '../../../model/lines/published-line';
import { useLocale } from '../../../shell/language/locale';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import { Empty } from '../../../ui/pieces/empty';
import { Loading } from '../../../ui/pieces/loading';
import { Trouble } from '../../../ui/pieces/trouble';
import { PageTitle } from '../../page-title';
import { OWN_ELEMENT_PAGE } from '../../return-path';
import { failureText } from '../failure-text';
import { requestFoundation, statusOfFailure } from '../service';
import type { LineCollectionState } from '../use-collection';
import type { LineNotificationsState } from '../use-notifications';
import { BackControl } from './back-control';
import { canReturnByHistory, type LineOrigin, lineBackTarget } from './history-return';
import { OpenLine, type ReaderHandlers } from './open-line';
import './reader.css';
import { InsideReader, useReaderLayers } from './reader-layers';
import type { LineTarget } from './use-reading';

interface PublishedLineReaderProps extends ReaderHandlers {
  target: LineTarget;
  /** The page that opened it. */
  from: LineOrigin;
  collection: LineCollectionState;
  notifications: LineNotificationsState;
  /** Closes the reader. Without it the reader is a page of its own, which leads back by itself. */
  onBack?(): void;
}

/** One published line. Use its id as key. */
export function PublishedLineReader({
  target,
  from,
  collection,
  notifications,
  onBack,
  signInHref = OWN_ELEMENT_PAGE,
  ...handlers
}: PublishedLineReaderProps) {
  const language = useLocale();
  const { t, link } = language;
  const { id } = target;
  const { line, failure, retry } = useLine(id);
  const place = useRef<HTMLElement>(null);
  const layers = useReaderLayers(id);
  // Authors pass on the address that their browser shows. It leads others to the public lines, not to signing in.
  const origin = from === 'own-element' && line && !line.isOwner ? 'public-lines' : from;
  const backHref = link(lineBackTarget(origin));
  const leave = () => {
    if (onBack) onBack();
    else if (canReturnByHistory(location.href, document.referrer, history.length, origin)) history.back();
    else location.replace(backHref);
  };
  const goBack = () => {
    if (!layers.back()) leave();
  };
  // Above a page of the workspace the surrounding screen closes the reader.
  useOverlay({ open: !onBack || layers.layers.length > 0, onClose: goBack, history: false, inPage: true });

  const back = <BackControl href={onBack ? undefined : backHref} onBack={goBack} />;
  if (!line) {
    return (
      <section ref={place} className="line-reader" data-waiting>
        <div className="bar k-beside-clock">{back}</div>
        {failure === undefined ? (
          <Loading />
        ) : (
          <div className="column">
            {failure === 404 ? (
              <Empty motif="line">{t('notFound')}</Empty>
            ) : (
              <Trouble title={failureText(language, failure)} action={{ label: t('refresh'), onClick: retry }} />
            )}
          </div>
        )}
      </section>
    );
  }
  return (
    <InsideReader value={layers}>
      {!onBack && <PageTitle name={line.draft.title} />}
      <OpenLine
        {...{ line, target, from, collection, notifications, back, signInHref }}
        {...handlers}
        takesFocus={onBack !== undefined}
      />
    </InsideReader>
  );
}

/** Loads a line. For the failure see `statusOfFailure`. */
function useLine(id: string) {
  const [line, setLine] = useState<PublishedLine>();
  const [failure, setFailure] = useState<number>();
  const [tries, setTries] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies(tries): a further try loads again
  useEffect(() => {
    const life = new AbortController();
    requestFoundation(`/public/${encodeURIComponent(id)}`, { signal: life.signal }).then(
      (answer) => {
        if (life.signal.aborted) return;
        const loaded = readPublishedLine((answer as { line?: unknown } | null)?.line);
        setLine(loaded);
        setFailure(loaded ? undefined : 0);
      },
      (error) => {
        if (life.signal.aborted) return;
        const status = statusOfFailure(error);
        setFailure(status);
        if (status === 404) setLine(undefined);
      },
    );
    // What its author has removed meanwhile may not be read any longer.
    onPageRestored(() => setTries((last) => last + 1), life.signal);
    return () => life.abort();
  }, [id, tries]);
  const retry = () => {
    setFailure(undefined);
    setTries(tries + 1);
  };
  return { line, failure, retry };
}
