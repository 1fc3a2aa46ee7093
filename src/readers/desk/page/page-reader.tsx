import {
  type CSSProperties,
  type KeyboardEvent,
  type PointerEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { clamp } from '../../../base/clamp';
import { directionOf } from '../../../base/languages';
import { cleanText } from '../../../base/text';
import { MAGAZINE_PAGE_COUNT } from '../../../content/library/magazine';
import type { BoardDocument } from '../../../model/board/types';
import type { DeskNote, PageBox } from '../../../model/records/desk-state';
import { useLocale } from '../../../shell/language/locale';
import { usesKeys } from '../../../ui/focus-ring';
import { pagesByKey } from '../../../ui/gestures/swipe-way';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { showNotice } from '../../../ui/notices/notices';
import { Modal } from '../../../ui/overlay/modal';
import { finishBeforeLeaving } from '../../../ui/pending-changes';
import { Loading } from '../../../ui/pieces/loading';
import type { ProjectAccess } from '../../../ui/project-access';
import { boxStyle, PageMarks } from '../../pdf/marks/page-marks';
import { flowingText } from '../../pdf/text/flowing-text';
import { findFramedWords, type WordRange } from '../../pdf/text/framed-words';
import { createReadingPlace } from '../../reading-place';
import type { DeskBook } from '../desk-book';
import { useDeskLabels } from '../use-desk-labels';
import '../page.css';
import { turnOfSwipe } from './page-gestures';
import { MagazinePaper, PdfPaper, usePageShape } from './page-paper';
import { SavePageDialog } from './save-page';
import { usePageZoom } from './use-page-zoom';
import { usePdfDocument } from './use-pdf-document';
import { useRegion } from './use-region';

/** A part of a page for the desk: some of its words, an area of it, or both. */
export interface Excerpt {
  page: number;
  words?: string;
  box?: PageBox;
  /** The height of the note that shows the area, in desk units. */
  height?: number;
}

interface DeskPageReaderProps extends ProjectAccess {
  root: BoardDocument;
  book: DeskBook;
  /** The page at first; the reader keeps its own. */
  page: number;
  /** A note has led to this page. */
  isLookedUp: boolean;
  /** Notes taken from this book. */
  notes: readonly DeskNote[];
  /** The person reads this page now. */
  onPage(page: number): void;
  /** The person turns to another page. */
  onTurn(): void;
  /** Returns whether the excerpt was saved. */
  onExcerpt(excerpt: Excerpt): boolean;
  onClose(): void;
  /** The last change of the desk was refused. */
  hasFailed: boolean;
  /** The person has come to mark something. */
  isMarking?: boolean;
  /** It has a step of its own in the history. On the desk, that keeps what is open. */
  hasHistory?: boolean;
}

/** Time until a turned page is saved, in milliseconds. */
const SAVE_DELAY = 400;
/** Notes show an area at this width; their text and buttons need more height. */
const NOTE_PICTURE = { width: 120, below: 92 };
const LONGEST_QUOTE = 30_000;

/** A work above the desk, one page at a time. */
export function DeskPageReader(props: DeskPageReaderProps) {
  const { root, book, notes, isLookedUp, onPage, onTurn, onExcerpt, onClose, hasFailed, ...others } = props;
  const { isMarking = false, hasHistory = false, ...project } = others;
  const { title, kind, isPdf } = book;
  const isMagazine = kind === 'magazine';
  const t = useDeskLabels();
  const box = useRef<HTMLElement>(null);
  const paper = useRef<HTMLDivElement>(null);
  const [wanted, setWanted] = useState(props.page);
  const { pdf, text, error } = usePdfDocument(book, wanted);
  const count = isMagazine ? MAGAZINE_PAGE_COUNT : pdf?.numPages;
  // The stored page may be beyond the end of a newer file.
  const page = clamp(wanted, 1, count ?? wanted);
  if (page !== wanted) setWanted(page);
  const isReady = count !== undefined || !isPdf;
  useSavedPage(page, isReady, isLookedUp, onPage);
  const shape = usePageShape(pdf, page);
  /** Before the page has its place and shape, an area of it would be lost, or lie elsewhere. */
  const canMark = isMagazine || (isPdf ? shape !== undefined : text !== '');

  const [panel, setPanel] = useState<'mark' | 'text' | undefined>(isMarking ? 'mark' : undefined);
  const { mark, region, clear, begin, moveByKey, handlers } = useRegion(panel === 'mark' && canMark);
  const beginByKey = useEffectEvent(() => {
    if (isMarking && panel === 'mark' && usesKeys()) begin();
  });
  useEffect(() => {
    if (canMark) beginByKey();
  }, [canMark]);
  const { zoom, zoomIn, zoomOut } = usePageZoom({ box, paper, onPinch: clear, onClose });
  const turnTo = (next: number) => {
    if (!count || next < 1 || next > count) return;
    clear();
    onTurn();
    setWanted(next);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page begins at its top
  useLayoutEffect(() => void box.current?.scrollTo(0, 0), [page]);
  const isRightToLeft = directionOf(useLocale().locale) === 'rtl';
  const swipe = useTurnBySwipe(panel === undefined && zoom <= 1.05, isRightToLeft, (step) => turnTo(page + step));

  const toggle = (which: 'mark' | 'text') => {
    // The text opens at the words in the marked area, and leads back to it.
    if (which === 'text' && region) return setPanel(panel === 'text' ? 'mark' : 'text');
    clear();
    setPanel(panel === which ? undefined : which);
    if (which === 'mark' && panel !== which && usesKeys()) begin();
  };
  /** Who has come to mark something goes on with the next sentence, and leaves in one step. */
  const isWaitingToMark = isMarking && panel === 'mark' && !region;
  const endPanel = () => setPanel(isMarking && !usesKeys() ? 'mark' : undefined);
  const takeRegion = async (box: PageBox) => {
    const { width, height } = paper.current!.getBoundingClientRect();
    const picture = (NOTE_PICTURE.width * box.h * height) / (box.w * width);
    const framed = pdf && (await findFramedWords(pdf, page, box).catch(() => undefined));
    const words = framed && cleanText(framed.words, LONGEST_QUOTE);
    if (!onExcerpt({ page, box, words, height: Math.round(picture + NOTE_PICTURE.below) })) return;
    clear();
    endPanel();
  };
  // Keys turn the pages, also after a click on a button that has disappeared or can't be pressed any more.
  // biome-ignore lint/correctness/useExhaustiveDependencies: these changes remove and disable buttons
  useEffect(() => {
    const focused = document.activeElement;
    if (focused === document.body || focused?.matches(':disabled')) box.current?.focus({ preventScroll: true });
  }, [page, panel, region]);
  const onKeyDown = (event: KeyboardEvent) => {
    const { key, altKey, ctrlKey, metaKey, target } = event;
    const isElsewhere = (target as Element).closest('[data-desk-page-picker], input, textarea, .words');
    if (altKey || ctrlKey || metaKey || isElsewhere) return;
    const step = pagesByKey(key, isRightToLeft);
    if (moveByKey(event)) event.preventDefault();
    else if (step) {
      event.preventDefault();
      turnTo(page + step);
    }
  };

  return (
    <Modal
      open
      onClose={panel && !isWaitingToMark ? () => toggle(panel) : onClose}
      history={hasHistory ? undefined : false}
      className="k k-screen desk-reader"
      label={title}
      onKeyDown={onKeyDown}
    >
      <header className="k-beside-clock">
        <IconButton name="return" label={t('Lesemodus schließen')} onClick={onClose} />
        <h1 className="k-h4" dir="auto">
          {title}
        </h1>
        <div className="keep">
          <button
            type="button"
            className="k-button quiet"
            aria-pressed={panel === 'mark'}
            disabled={!canMark}
            onClick={() => toggle('mark')}
          >
            <MotifIcon name="crop" />
            {t('Markieren')}
          </button>
          {isPdf && isReady && <SavePageDialog key={page} {...project} {...{ root, book, page }} />}
        </div>
      </header>
      <section
        ref={box}
        className="scroll k-sideways"
        aria-label={`${t('Seite')} ${page}`}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: keys scroll it
        tabIndex={0}
        data-autofocus
        data-marking={panel === 'mark' || undefined}
        data-enlarged={zoom > 1.05 || undefined}
        style={{ '--zoom': 1 } as CSSProperties}
        {...swipe}
      >
        <div ref={paper} className="paper" {...handlers}>
          {isMagazine && <MagazinePaper {...{ page }} count={MAGAZINE_PAGE_COUNT} label={t('Seite')} />}
          {!isMagazine && pdf && <PdfPaper {...{ pdf, page, shape }} />}
          {!isPdf && text && (
            <p className="k-read" dir="auto">
              {text}
            </p>
          )}
          {!isMagazine && error && <p role="alert">{t('PDF nicht verfügbar')}</p>}
          {!isMagazine && isPdf && !pdf && !error && <Loading />}
          <PageMarks notes={notes} page={page} />
          <i ref={mark} className="region" hidden={!region} style={region && boxStyle(region)} />
        </div>
      </section>
      {panel === 'text' && text.trim() && (
        <TextPanel
          text={isPdf ? flowingText(text) : text}
          findWords={pdf && region && (() => findFramedWords(pdf, page, region))}
          onTake={(words) => {
            if (!onExcerpt({ page, words })) return;
            clear();
            endPanel();
          }}
        />
      )}
      {hasFailed && (
        <p className="failure" role="alert">
          {t('Tisch konnte nicht gespeichert werden.')}
        </p>
      )}
      <div className="take" ref={keepClearOfNotices}>
        {text.trim() && (
          <button
            type="button"
            className="k-button quiet"
            aria-expanded={panel === 'text'}
            onClick={() => toggle('text')}
          >
            {t('Textauszug')}
          </button>
        )}
        {panel === 'mark' && !region && <span className="k-small">{t('Ziehe einen Rahmen um den Satz.')}</span>}
        {panel === 'mark' && region && (
          <button type="button" className="k-button main" data-once onClick={() => void takeRegion(region)}>
            {t('Ausschnitt auf den Tisch')}
          </button>
        )}
      </div>
      <footer>
        <IconButton name="minus" label={t('Verkleinern')} onClick={zoomOut} />
        {count !== 1 && (
          <>
            <button
              type="button"
              className="k-tool"
              aria-label={t('Vorherige Buchseite')}
              disabled={page <= 1}
              onClick={() => turnTo(page - 1)}
            >
              <Icon name="return" />
            </button>
            <span className="k-num" aria-live="polite">
              <bdi>{isReady ? `${page} / ${count ?? page}` : page}</bdi>
            </span>
            <button
              type="button"
              className="k-tool"
              aria-label={t('Nächste Buchseite')}
              disabled={page >= (count ?? page)}
              onClick={() => turnTo(page + 1)}
            >
              <Icon name="forward" />
            </button>
          </>
        )}
        <IconButton name="plus" label={t('Vergrößern')} onClick={zoomIn} />
      </footer>
    </Modal>
  );
}

/** Saves the page when the person stays on it or leaves, since each save takes longer than turning. */
function useSavedPage(page: number, isReady: boolean, isLookedUp: boolean, onPage: (page: number) => void): void {
  const unsaved = useRef<number>(undefined);
  const [place] = useState(() => {
    const reading = createReadingPlace((read) => {
      unsaved.current = read;
    });
    if (isLookedUp) reading.lookUp();
    return reading;
  });
  const save = useEffectEvent(() => {
    if (unsaved.current !== undefined) onPage(unsaved.current);
    unsaved.current = undefined;
  });
  useEffect(() => {
    if (!isReady) return;
    place.show(page);
    const timer = setTimeout(() => save(), SAVE_DELAY);
    return () => clearTimeout(timer);
  }, [page, isReady, place]);
  useEffect(() => {
    const stopWaiting = finishBeforeLeaving(() => save());
    return () => {
      stopWaiting();
      save();
    };
  }, []);
}

function useTurnBySwipe(isEnabled: boolean, isRightToLeft: boolean, onTurn: (step: number) => void) {
  const start = useRef<{ x: number; y: number }>(undefined);
  const forget = () => {
    start.current = undefined;
  };
  return {
    onPointerDown({ pointerType, isPrimary, clientX: x, clientY: y }: PointerEvent) {
      start.current = isEnabled && isPrimary && pointerType === 'touch' ? { x, y } : undefined;
    },
    onPointerUp({ clientX, clientY }: PointerEvent) {
      const [dx, dy] = start.current ? [clientX - start.current.x, clientY - start.current.y] : [0, 0];
      const step = turnOfSwipe(dx, dy, isRightToLeft);
      forget();
      if (step) onTurn(step);
    },
    onPointerCancel: forget,
  };
}

/**
 * Text that isn't edited has no caret, so keys couldn't select a part of it. A touch screen would open its keyboard for
 * text with one.
 */
const withCaret = (label: string) =>
  usesKeys()
    ? ({
        contentEditable: true,
        suppressContentEditableWarning: true,
        role: 'textbox',
        'aria-label': label,
        'aria-readonly': true,
        'aria-multiline': true,
        spellCheck: false,
      } as const)
    : {};

const refuseInput = (event: Event) => event.preventDefault();

/** The height of the lines that stay in sight before the selected words, since a sentence may begin there. */
const WORDS_BEFORE = 56;

interface TextPanelProps {
  text: string;
  /** Finds the words that are selected at first. */
  findWords?: (() => Promise<WordRange | undefined>) | undefined;
  onTake(words: string): void;
}

/** The words of a page, to select some of them. */
function TextPanel({ text, findWords, onTake }: TextPanelProps) {
  const t = useDeskLabels();
  const panel = useRef<HTMLDivElement>(null);
  /** Pressing a button may end the selection on a touch screen. */
  const chosen = useRef('');
  const [caret] = useState(() => withCaret(t('Textauszug')));
  useEffect(() => panel.current?.addEventListener('beforeinput', refuseInput), []);
  const selectFound = useEffectEvent(async () => {
    const found = await findWords?.();
    const words = panel.current?.querySelector('p')?.firstChild;
    if (!found || !words) return;
    getSelection()?.setBaseAndExtent(words, found.from, words, found.to);
    // With the letters of its own font, the text has other lines.
    await document.fonts.ready;
    const range = document.createRange();
    range.setStart(words, found.from);
    if (!panel.current) return;
    panel.current.scrollTop +=
      range.getBoundingClientRect().top - panel.current.getBoundingClientRect().top - WORDS_BEFORE;
  });
  useEffect(() => void selectFound(), []);
  /** Closes the notice that asks for words, once there are some or the page is closed. */
  const closeHint = useRef(() => {});
  useEffect(() => {
    const followSelection = () => getSelection()?.isCollapsed === false && closeHint.current();
    document.addEventListener('selectionchange', followSelection);
    return () => {
      document.removeEventListener('selectionchange', followSelection);
      closeHint.current();
    };
  }, []);
  const readSelection = (): string => {
    const selection = getSelection();
    const isHere = selection?.anchorNode && panel.current?.contains(selection.anchorNode);
    return isHere ? cleanText(selection.toString(), LONGEST_QUOTE) : '';
  };
  return (
    <div ref={keepClearOfNotices} className="words">
      {/* What is taken from here is a quotation. */}
      <div ref={panel} translate="no" {...caret}>
        <p className="k-read" dir="auto">
          {text}
        </p>
      </div>
      <button
        type="button"
        className="k-button main"
        onPointerDown={() => {
          chosen.current = readSelection();
        }}
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => {
          const words = readSelection() || chosen.current;
          chosen.current = '';
          if (!words) {
            closeHint.current = showNotice({ text: t('Wähle zuerst Wörter im Text aus.') });
            return;
          }
          onTake(words);
          getSelection()?.removeAllRanges();
        }}
      >
        {t('Auswahl auf den Tisch')}
      </button>
    </div>
  );
}
