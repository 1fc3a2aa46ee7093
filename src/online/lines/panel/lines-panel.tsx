/*
 * Shows either the public feed or the person's collection, and covers it with a reader when a line
 * is opened. The open reader isn't held in component state but in the entry of the browser's
 * history: a card or a notification writes it, and the panel reads it back through a subscription
 * and renders from it. When the reader is gone, `useReturn` takes the scroll offset and the
 * control to focus from the state that was left.
 */
import { useEffect, useEffectEvent, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { momentFormat } from '../../../base/moment-format';
import type { LineReference } from '../../../model/lines/line-reference';
import { useLocale } from '../../../shell/language/locale';
import { scrollerOf } from '../../../ui/motion/keep-in-place';
import { CoveringScreen } from '../../../ui/overlay/covering-screen';
import { pageHistory } from '../../../ui/overlay/history';
import { Empty } from '../../../ui/pieces/empty';
import { Loading } from '../../../ui/pieces/loading';
import { Trouble } from '../../../ui/pieces/trouble';
import { OWN_ELEMENT_PAGE, signInLink } from '../../return-path';
import { failureText } from '../failure-text';
import { BlockedAuthorsList } from '../moderation';
import { lineBackTarget } from '../reader/history-return';
import { PublishedLineReader } from '../reader/published-line-reader';
import { LINE_READER_LABELS } from '../reader-texts';
import { useCollection } from '../use-collection';
import { useNotifications } from '../use-notifications';
import { PublishedLineCard } from './line-card';
import { LineNews } from './line-news';
import './panel.css';
import {
  LINES_MAPS,
  type LinesMode,
  READER_SLOT,
  type ReaderHistoryState,
  readReaderState,
  storedReader,
} from './reader-state';
import { useFeed } from './use-feed';

interface LinesPanelProps {
  mode: LinesMode;
  onOrder?(reference: LineReference): void;
  signInHref?: string;
}

/** The public or the collected lines. A line opens above them. */
export function LinesPanel({ mode, onOrder, signInHref = OWN_ELEMENT_PAGE }: LinesPanelProps) {
  const language = useLocale();
  const { t, p, link, locale } = language;
  const panel = useRef<HTMLElement>(null);
  const format = useMemo(() => momentFormat(locale), [locale]);
  const isPublic = mode === 'atlas';
  const collection = useCollection();
  // `auth` is null until it is known, so the comparison keeps both null and false from counting as
  // signed in.
  const notifications = useNotifications(collection.auth === true);
  // The snapshot is the raw stored value, because `useSyncExternalStore` needs the same object
  // until something changes. A freshly parsed one would differ at each call and render without
  // end, so parsing waits for the memo below.
  const stored = useSyncExternalStore(pageHistory.subscribe, storedReader);
  // biome-ignore lint/correctness/useExhaustiveDependencies(stored): the value that is read
  const open = useMemo(() => readReaderState(pageHistory.current().state, mode), [stored, mode]);
  // The first load fetches pages until the row count of the history entry is reached. With 60 rows
  // stored, a page that was loaded again gets at least 60 if the server has them, so the old
  // scroll offset can be reached.
  const { feed, failure: feedFailure, isLoading, ...feedActions } = useFeed(isPublic, () => open?.feedRows ?? 0);

  const lines = isPublic
    ? feed?.lines
    : collection.items.filter((item) => item.collected && item.blockId === null).map((item) => item.line);
  // Tells "not known yet" from "empty": until this is true the panel shows that it is loading and
  // not that there are no lines.
  const isKnown = isPublic ? feed !== undefined : collection.auth !== null;
  const failure = isPublic ? feedFailure : collection.failure;
  const isBroken = failure !== undefined;
  const isSignedOut = !isPublic && collection.auth === false;

  // Stores the place in the list together with the target, since `useReturn` needs both the
  // trigger and the offset later. The panel is mounted here, as only its own controls call this.
  const openReader = (triggerId: string, target: Pick<ReaderHistoryState, 'id' | 'blockId' | 'publicationId'>) => {
    const scrollTop = scrollerOf(panel.current!).scrollTop;
    const state: ReaderHistoryState = { ...target, mode, triggerId, scrollTop, feedRows: feedActions.rows() };
    pageHistory.open(READER_SLOT, state);
  };
  const showMore = async () => {
    // Counted before loading, so it is the index of the first new card: after 20 shown cards that
    // is `cards[20]`.
    const shown = lines?.length ?? 0;
    await feedActions.loadMore();
    // The button has lost the focus or disappeared, so the first new card gets it.
    requestAnimationFrame(() => {
      const cards = panel.current?.querySelectorAll<HTMLElement>('.line-card');
      // The focus moves only if it has fallen back to the body. Someone who has gone to another
      // control meanwhile keeps it.
      if (document.activeElement === document.body) cards?.[shown]?.focus();
    });
  };
  const closeReader = () => void (pageHistory.steppingBack() || pageHistory.close(READER_SLOT));
  useEffect(() => pageHistory.show(READER_SLOT), []);

  // A failure counts as ready too, otherwise a return would wait for cards that don't come. The
  // public list isn't ready during a load, because the wanted card may still arrive with it.
  const isReady = isBroken || (isKnown && !(isPublic && isLoading));
  const isNewsReady = notifications.loaded || notifications.error || collection.auth === false;
  // The collection is loaded again on each return, also in the public list, as the reader works
  // with the same collection.
  const isAskedForNews = useReturn({ panel, open, isReady, isNewsReady, onReturn: () => void collection.reload() });

  const signIn =
    signInHref === OWN_ELEMENT_PAGE ? signInLink(lineBackTarget(LINES_MAPS[mode]), locale) : link(signInHref);
  const reloadCollected = () => void Promise.all([collection.reload(), notifications.load()]);
  const refresh = () => void (isPublic ? feedActions.reload() : collection.reload());
  const title = p(isPublic ? LINE_READER_LABELS.publicLines : LINE_READER_LABELS.collection);
  return (
    <section ref={panel} className="korvo-lines kfw-list" tabIndex={-1} aria-label={title}>
      <h2 className="k-hidden">{title}</h2>
      {!isPublic && collection.auth && (
        <LineNews
          {...{ notifications, format }}
          isAsked={isAskedForNews}
          onOpen={({ id, elementId, blockId, publicationId }) =>
            openReader(`notice-${id}`, { id: elementId, blockId: blockId ?? undefined, publicationId })
          }
        />
      )}
      {isSignedOut && (
        <div className="sign-in">
          <Empty motif="line">{p(LINE_READER_LABELS.signInToCollect)}</Empty>
          <a className="k-button main" href={signIn}>
            {t('signin')}
          </a>
        </div>
      )}
      {!isKnown && !isBroken && <Loading />}
      {isBroken && (
        <Trouble title={failureText(language, failure)} action={{ label: t('refresh'), onClick: refresh }} />
      )}
      {isKnown && !isBroken && !isSignedOut && lines?.length === 0 && (
        <Empty motif="line">{p(isPublic ? LINE_READER_LABELS.noPublic : LINE_READER_LABELS.noCollection)}</Empty>
      )}
      <ul className="cards">
        {lines?.map((line) => (
          <li key={line.id}>
            <PublishedLineCard {...{ line, format }} onOpen={() => openReader(`line-${line.id}`, { id: line.id })} />
          </li>
        ))}
      </ul>
      {isPublic && feed?.more && (
        <button type="button" className="k-button quiet more" disabled={isLoading} onClick={() => void showMore()}>
          {t('more')}
        </button>
      )}
      {!isPublic && collection.auth && <BlockedAuthorsList onUnblocked={reloadCollected} />}
      {open && (
        <CoveringScreen
          plane="atlas"
          className="korvo-line-cover"
          label={title}
          source={`korvo:foundation-reader:${mode}`}
          onClose={closeReader}
        >
          <PublishedLineReader
            key={open.id}
            target={open}
            from={LINES_MAPS[mode]}
            {...{ collection, notifications, onOrder, signInHref }}
            onBack={closeReader}
            onBlocked={() => {
              // `reload` doesn't check whether the feed is enabled, so without this condition the
              // collected list would fetch public pages it doesn't show.
              if (isPublic) void feedActions.reload();
              reloadCollected();
              closeReader();
            }}
          />
        </CoveringScreen>
      )}
    </section>
  );
}

interface ReturnOptions {
  panel: React.RefObject<HTMLElement | null>;
  open: ReaderHistoryState | undefined;
  /** The cards have arrived, or failed to. */
  isReady: boolean;
  /**
   * The notifications have arrived or failed, or nobody is signed in and none will come.
   */
  isNewsReady: boolean;
  onReturn(): void;
}

/**
 * Leads back to the control that opened the reader when that closes, also after the page was loaded again. Returns
 * whether that control is one of the notifications, which have to unfold first.
 */
function useReturn({ panel, open, isReady, isNewsReady, onReturn }: ReturnOptions): boolean {
  // The reader as of the last change. Once `open` is undefined, its trigger and offset can only be
  // had from here.
  const left = useRef<ReaderHistoryState>(undefined);
  // The reader whose control is still to be found. It stays set until the focus has been given.
  const [goal, setGoal] = useState<ReaderHistoryState>();
  const returnFrom = useEffectEvent((reader: ReaderHistoryState) => {
    setGoal(reader);
    onReturn();
  });
  useEffect(() => {
    // Only the change from a reader to none starts a return. After a page load with an open reader
    // the first run just fills `left`, so closing that one works as well.
    if (!open && left.current) returnFrom(left.current);
    left.current = open;
  }, [open]);

  // "notice-7" is a notification, "line-7" a card; the prefixes must match those the two lists
  // give their controls.
  const isNews = goal?.triggerId?.startsWith('notice-') ?? false;
  const canReturn = isNews ? isNewsReady : isReady;
  // Runs after every render on purpose, without dependencies: the control can appear with any of
  // them, when cards arrive or the fold opens. Each run first cancels the frame of the one before.
  useEffect(() => {
    if (!goal) return;
    const frame = requestAnimationFrame(() => {
      const { current: place } = panel;
      const control = place?.querySelector<HTMLElement>(`[data-foundation-trigger="${goal.triggerId}"]`);
      // A missing control is waited for only until its list is ready. After that the panel itself
      // takes the focus, for example when the line is no longer in the list.
      if (!place || (!control && !canReturn)) return;
      // The offset is set first and the focus must not scroll, or the browser would move the
      // control into view and lose the place.
      scrollerOf(place).scrollTop = goal.scrollTop ?? 0;
      (control ?? place).focus({ preventScroll: true });
      setGoal(undefined);
    });
    return () => cancelAnimationFrame(frame);
  });
  return isNews;
}
