import { useEffect, useRef } from 'react';
import { textForLocale } from '../../../base/languages';
import { CONNECTION_LABELS } from '../../../content/texts/kinds/connection-labels';
import { nodesById } from '../../../model/board/board-path';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { NOTICE_TIME } from '../../../ui/notices/notices';
import { connectOnBoard } from '../../core/adding/additions';
import { cardName } from '../../core/card-name';
import type { Canvas } from '../canvas';
import { CANVAS_LABELS } from '../canvas-labels';
import { keepCardsInSight } from '../commands/keep-in-sight';
import { focusCanvas, openPanel } from '../commands/panels';
import { declineTutorial, endCanvasTutorial, startCanvasTutorial, tutorialStep } from '../commands/tutorial';
import '../canvas.css';
import { useBoard, useCanvas, useCanvasState } from '../use-canvas';

/** Offers to connect two cards that were brought together. */
export function NearOffer() {
  const canvas = useCanvas();
  const { state, studio } = canvas;
  const { locale, p, t } = useLocale();
  const offer = useCanvasState(({ nearOffer }) => nearOffer);
  const nodes = nodesById(useBoard((board) => board.nodes));
  const from = offer && nodes.get(offer.from);
  const to = offer && nodes.get(offer.to);
  const bar = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!offer) return;
    const timer = setInterval(() => {
      // Not from under a person who has reached it by key.
      if (!bar.current?.contains(document.activeElement)) state.setState({ nearOffer: undefined });
    }, NOTICE_TIME);
    return () => clearInterval(timer);
  }, [state, offer]);
  if (!from || !to) return null;
  const close = () => {
    state.setState({ nearOffer: undefined });
    focusCanvas(canvas);
  };
  return (
    <div
      className="vx-near-offer bar"
      role="status"
      ref={(element) => {
        bar.current = element;
        return keepClearOfNotices(element);
      }}
    >
      <span>
        <bdi>{cardName(from, locale)}</bdi> ↔ <bdi>{cardName(to, locale)}</bdi>
      </span>
      <button
        type="button"
        className="k-button main"
        onClick={() => {
          connectOnBoard(studio, from.id, to.id, textForLocale(CONNECTION_LABELS.relation, locale));
          close();
        }}
      >
        {p(CONNECTION_LABELS.connect)}
      </button>
      <IconButton name="close" label={t('close')} onClick={close} />
    </div>
  );
}

export function SuggestionPill() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const count = useCanvasState(({ suggestions }) => suggestions.length);
  if (count === 0) return null;
  return (
    <button type="button" className="vx-suggestion-pill k-chip" onClick={() => openPanel(canvas, 'boards')}>
      {p(CANVAS_LABELS.suggestions)} · {count}
    </button>
  );
}

/** What takes the focus or is selected doesn't stay below the card of the tutorial. */
const keepCardsClear =
  ({ parts }: Canvas) =>
  (element: HTMLElement | null) => {
    parts.tutorial = element ?? undefined;
  };

export function TutorialOffer() {
  const canvas = useCanvas();
  const { p } = useLocale();
  if (!useCanvasState(({ tutorialOffered }) => tutorialOffered)) return null;
  return (
    <aside ref={keepCardsClear(canvas)} className="vx-tutorial" aria-label={p(CANVAS_LABELS.tutorial)}>
      <h2>{p(CANVAS_LABELS.tutorial)}</h2>
      <p>{p(CANVAS_LABELS.orderDescription)}</p>
      <div>
        <button type="button" className="k-button main" onClick={() => void startCanvasTutorial(canvas)}>
          {p(CANVAS_LABELS.tutorial)}
        </button>
        <button
          type="button"
          className="k-button quiet"
          onClick={() => {
            declineTutorial(canvas);
            focusCanvas(canvas);
          }}
        >
          {p(CANVAS_LABELS.skip)}
        </button>
      </div>
    </aside>
  );
}

/** What the person does next. */
export function TutorialCard() {
  const canvas = useCanvas();
  const { store, parts, studio } = canvas;
  const { p } = useLocale();
  const tutorial = useCanvasState((now) => now.tutorial);
  const left = tutorial?.left;
  // The step depends on these two parts of the board.
  useBoard(({ nodes }) => nodes);
  useBoard(({ edges }) => edges);
  const step = tutorial && tutorialStep(store.getBoard(), tutorial);
  const isShown = step !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step speaks of cards
  useEffect(() => {
    if (isShown && parts.viewport) keepCardsInSight(canvas);
  }, [canvas, step]);
  if (!isShown) return null;
  return (
    <aside ref={keepCardsClear(canvas)} className="vx-tutorial" aria-live="polite">
      <h2>{p(CANVAS_LABELS.tutorial)}</h2>
      <p>{p(CANVAS_LABELS[step])}</p>
      <div>
        <button type="button" className="k-button quiet" onClick={() => endCanvasTutorial(canvas)}>
          {p(step === 'tutorialDone' ? CANVAS_LABELS.finish : CANVAS_LABELS.skip)}
        </button>
        {left && (
          <button type="button" className="k-button" onClick={() => void studio.projects.switchProject(left.id)}>
            {p(CANVAS_LABELS.tutorialReturn)}
          </button>
        )}
      </div>
    </aside>
  );
}

/** The tutorial goes on while the tiles show. */
export const TutorialAboveTiles = () => (
  <div className="k vx-above-tiles">
    <TutorialCard />
  </div>
);
