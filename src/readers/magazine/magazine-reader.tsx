/*
 * Holds the state of the open magazine and chooses between two ways to show it: a scrolling strip
 * for the lower stages and single pages for the last. Both report the page back here, where it is
 * kept in state and stored, so changing the stage or opening the reader again goes on at the same
 * place. Buttons, keys and swipes that turn a page meet in `turn`. Enlarging is separate from the
 * stages and applies to single pages.
 */
import { type CSSProperties, type KeyboardEvent, type SyntheticEvent, useState } from 'react';
import { clamp } from '../../base/clamp';
import { directionOf } from '../../base/languages';
import { MAGAZINE_PAGE_COUNT } from '../../content/library/magazine';
import { useLocale } from '../../shell/language/locale';
import { readMagazinePage, storeMagazinePage } from '../../shell/magazine-page';
import { pagesByKey } from '../../ui/gestures/swipe-way';
import { Icon, IconButton } from '../../ui/icons/icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { Modal } from '../../ui/overlay/modal';
import type { MagazineReaderProps } from '../reader-props';
import { KeepMagazine } from './keep-magazine';
import './magazine.css';
import { MAGAZINE_LABELS, STAGE_LABELS } from './magazine-texts';
import { PageStrip } from './page-strip';
import { PageTurner } from './page-turner';

/**
 * The last stage turns pages; those below it are widths of the strip. With four labels this is 3,
 * and 0 to 2 are strips.
 */
const TURNING = STAGE_LABELS.length - 1;
const ENLARGED = 1.5;

/** The magazine reader. It shows the pages as a strip in three widths, or one at a time. */
export function MagazineReader({ onClose, initialStage = 0, bookOnly = false, history, ...ways }: MagazineReaderProps) {
  const { locale, p, t } = useLocale();
  // Clamped here and in `goToStage`, so `STAGE_LABELS[stage]!` finds a label.
  const [stage, setStage] = useState(() => clamp(initialStage, 0, TURNING));
  // `turned` is the page just left, set by `turn` alone. The other setters drop it, so that no
  // motion is drawn for a change that wasn't a turn.
  const [{ page, turned }, setPlace] = useState<{ page: number; turned?: number }>(() => ({
    page: readMagazinePage(),
  }));
  // Stays true until the reader is unmounted, so the hint at the corner ends with the first turn.
  const [hasTurned, setHasTurned] = useState(false);
  const [magnification, setMagnification] = useState(1);
  const isTurning = stage === TURNING;
  const isMagnified = magnification > 1;

  const goToStage = (next: number) => {
    setMagnification(1);
    setPlace({ page });
    setStage(clamp(next, 0, TURNING));
  };
  // For the strip, which reports the page that came into sight. Nothing is scrolled in return.
  const readPage = (next: number) => {
    setPlace({ page: next });
    storeMagazinePage(next);
  };
  // Going from 37 to 38 gives `page` 38 and `turned` 37, and the new page comes over the old one.
  // Going back gives 37 and 38, and the old one slides off.
  const turn = (pages: number) => {
    const next = clamp(page + pages, 1, MAGAZINE_PAGE_COUNT);
    // At page 80 a step on is clamped to 80 again. Without this return `turned` would equal
    // `page`, and `PageTurner` would draw two figures with the same key.
    if (next === page) return;
    setMagnification(1);
    setHasTurned(true);
    setPlace({ page: next, turned: page });
    storeMagazinePage(next);
  };

  const onKeyDown = (event: KeyboardEvent) => {
    const { key, ctrlKey, metaKey, altKey, target } = event;
    // The page would grow, and the magazine's own controls with it.
    if ((ctrlKey || metaKey) && ['+', '=', '-'].includes(key)) event.preventDefault();
    // In the strip, keys are left to the browser for scrolling. Shortcuts with a modifier stay
    // untouched, and so does typing in the date field of `KeepMagazine`, whose events bubble up to
    // here.
    if (!isTurning || ctrlKey || metaKey || altKey || (target as Element).matches('input')) return;
    // The reading direction decides which arrow goes on. A key that turns nothing gives 0 and
    // keeps its usual effect.
    const pages = pagesByKey(key, directionOf(locale) === 'rtl');
    if (pages === 0) return;
    event.preventDefault();
    turn(pages);
  };

  // Shown inside `bdi`, so that right-to-left text around it doesn't swap the two numbers.
  const counter = `${page} / ${MAGAZINE_PAGE_COUNT}`;
  // Minus first undoes an enlargement and changes the stage only at normal size. In the strip,
  // plus leads up to the last stage, where it becomes the switch for enlarging.
  return (
    <Modal
      open
      onClose={onClose}
      history={history}
      className="k k-screen vx-sittra-reader"
      label="Sittra"
      data-vx-control
      data-book-only={bookOnly || undefined}
      data-stage={stage}
      data-flip={isTurning || undefined}
      data-has-turned={hasTurned || undefined}
      data-magnified={isMagnified || undefined}
      style={{ '--sittra-magnify': magnification } as CSSProperties}
      onKeyDown={onKeyDown}
      onWheel={keepInside}
      onTouchStart={keepInside}
      onTouchMove={keepInside}
      onTouchEnd={keepInside}
    >
      <header>
        <IconButton name="return" label={t('close')} onClick={onClose} />
        <h1 className="k-h4">Sittra</h1>
        <KeepMagazine {...ways} />
        <p className="k-small">{p(MAGAZINE_LABELS.issue)}</p>
      </header>
      <div className="paper">
        {isTurning ? (
          <PageTurner
            {...{ page, turned, isMagnified }}
            hint={!hasTurned}
            onTurn={turn}
            label={p(STAGE_LABELS[stage]!)}
          />
        ) : (
          <PageStrip page={page} onPage={readPage} label={p(STAGE_LABELS[stage]!)} />
        )}
      </div>
      <footer ref={keepClearOfNotices}>
        {!bookOnly && <Stages stage={stage} onStage={goToStage} />}
        <div className="tools">
          {!bookOnly && (
            <IconButton
              name="minus"
              label={p(MAGAZINE_LABELS.smaller)}
              disabled={stage === 0}
              onClick={() => (isMagnified ? setMagnification(1) : goToStage(stage - 1))}
            />
          )}
          {isTurning ? (
            <div className="place">
              <button
                type="button"
                className="k-tool"
                aria-label={p(MAGAZINE_LABELS.previous)}
                disabled={page === 1}
                onClick={() => turn(-1)}
              >
                <Icon name="return" />
              </button>
              <span className="k-num" aria-live="polite">
                <bdi>{counter}</bdi>
              </span>
              <button
                type="button"
                className="k-tool"
                aria-label={p(MAGAZINE_LABELS.next)}
                disabled={page === MAGAZINE_PAGE_COUNT}
                onClick={() => turn(1)}
              >
                <Icon name="forward" />
              </button>
            </div>
          ) : (
            <div className="place">
              <span className="k-num">
                Line · <bdi>{counter}</bdi>
              </span>
              <span className="k-small">
                {p(stage === TURNING - 1 ? MAGAZINE_LABELS.toPages : MAGAZINE_LABELS.toRead)}
              </span>
            </div>
          )}
          {isTurning ? (
            <IconButton
              name={isMagnified ? 'minus' : 'plus'}
              label={p(isMagnified ? MAGAZINE_LABELS.zoomOut : MAGAZINE_LABELS.enlargePage)}
              onClick={() => {
                // An enlarged view leaves out the turned page. If it were still known on the way
                // back, it would be mounted again with its motion.
                setPlace({ page });
                setMagnification(isMagnified ? 1 : ENLARGED);
              }}
            />
          ) : (
            <IconButton name="plus" label={p(MAGAZINE_LABELS.larger)} onClick={() => goToStage(stage + 1)} />
          )}
        </div>
      </footer>
    </Modal>
  );
}

/** Stops events, so that screens behind the reader don't handle them. */
const keepInside = (event: SyntheticEvent) => event.stopPropagation();

/**
 * A button's place in the row is the stage it sets, so the order of `STAGE_LABELS` has to match
 * the stages.
 */
function Stages({ stage, onStage }: { stage: number; onStage(stage: number): void }) {
  const { p } = useLocale();
  return (
    <fieldset className="stages" aria-label={p(MAGAZINE_LABELS.stages)}>
      <span className="k-small">{p(STAGE_LABELS[stage]!)}</span>
      <div>
        {STAGE_LABELS.map((label, index) => (
          <button
            key={index}
            type="button"
            aria-label={p(label)}
            title={p(label)}
            aria-current={index === stage ? 'step' : undefined}
            onClick={() => onStage(index)}
          />
        ))}
      </div>
    </fieldset>
  );
}
