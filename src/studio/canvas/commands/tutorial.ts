import { textForLocale } from '../../../base/languages';
import { fillText } from '../../../base/text';
import { WORDS } from '../../../content/texts/words';
import { createBoard } from '../../../model/board/create';
import { shownTitle } from '../../../model/board/shown-title';
import type { BoardDocument } from '../../../model/board/types';
import { OWN_SITE_ENTRY } from '../../../model/catalogue/own-site';
import { pageLocale } from '../../../shell/language/page-locale';
import { readStoredText, writeStoredText } from '../../../shell/stored';
import { showNotice } from '../../../ui/notices/notices';
import type { CanvasTutorial } from '../../core/running-tutorial';
import type { Canvas } from '../canvas';
import { CANVAS_LABELS } from '../canvas-labels';
import { focusCanvas } from './panels';

/** Storage key, set when the tutorial was started or declined. */
const SEEN_KEY = 'korvo_plexa_tutorial_seen';

/** Offers the tutorial to people who have just begun. */
export function offerTutorial({ state, studio, store }: Canvas): void {
  const isNew = readStoredText(SEEN_KEY) === undefined && studio.projects.isFirst(store.getRoot().id);
  state.setState({ tutorialOffered: isNew && !state.getState().tutorial });
}

export function declineTutorial({ state }: Canvas): void {
  writeStoredText(SEEN_KEY, '1');
  state.setState({ tutorialOffered: false });
}

/** Begins in a new project, so that nothing else changes. */
export async function startCanvasTutorial(canvas: Canvas): Promise<void> {
  const { state, store, studio } = canvas;
  const { id, title, nodes } = store.getRoot();
  const board = createBoard(textForLocale(CANVAS_LABELS.tutorial, pageLocale()));
  await studio.projects.openNew(board);
  if (store.getRoot().id !== board.id) return;
  declineTutorial(canvas);
  store.setState({ viewMode: 'canvas' });
  // The app's own element is in each project.
  const left = nodes.some(({ url }) => url !== OWN_SITE_ENTRY.url) ? { id, title } : undefined;
  state.setState({ tutorial: { left }, openPanel: undefined, tool: 'select' });
}

/** Leaves the tutorial's project open, and says where all that the person had made before is. */
export function endCanvasTutorial(canvas: Canvas): void {
  const { state, studio } = canvas;
  const left = state.getState().tutorial?.left;
  state.setState({ tutorial: undefined });
  focusCanvas(canvas);
  if (!left) return;
  const locale = pageLocale();
  showNotice({
    text: fillText(textForLocale(CANVAS_LABELS.tutorialLeft, locale), { project: shownTitle(left.title, locale) }),
    action: { label: textForLocale(WORDS.open, locale), run: () => void studio.projects.switchProject(left.id) },
  });
}

/** Remembers the first card and where it was made, to see when it is moved. */
export function noteTutorialAnchor({ state, store }: Canvas): void {
  const { tutorial } = state.getState();
  if (!tutorial || tutorial.anchor) return;
  const first = store.getBoard().nodes.find(({ kind }) => kind !== 'frame');
  if (first) state.setState({ tutorial: { ...tutorial, anchor: { id: first.id, x: first.x, y: first.y } } });
}

/** What the person does next. */
export function tutorialStep({ nodes, edges }: BoardDocument, { anchor }: CanvasTutorial) {
  if (!nodes.some(({ kind }) => kind !== 'frame')) return 'tutorialCapture';
  const isInPlace = nodes.some(({ id, x, y }) => id === anchor?.id && x === anchor.x && y === anchor.y);
  if (isInPlace) return 'tutorialMove';
  if (nodes.length < 2) return 'tutorialSecond';
  return edges.length === 0 ? 'tutorialConnect' : 'tutorialDone';
}
