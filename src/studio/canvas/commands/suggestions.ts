import { utcText } from '../../../base/dates';
import { textForLocale } from '../../../base/languages';
import { createEdge } from '../../../model/board/create';
import type { BoardEdge } from '../../../model/board/types';
import { dismissSuggestion, type LinkSuggestion } from '../../../model/canvas/suggest-links';
import { pageLocale } from '../../../shell/language/page-locale';
import type { Canvas } from '../canvas';
import { CANVAS_LABELS } from '../canvas-labels';
import { addEdge } from './add-cards';

/** Connects the cards of a suggestion, and notes in the connection why it was suggested. */
export function confirmSuggestion(canvas: Canvas, { from, to, reasons }: LinkSuggestion): void {
  const locale = pageLocale();
  const edge: BoardEdge & { confirmation: unknown } = {
    ...createEdge(from, to, {
      label: textForLocale(CANVAS_LABELS.proposal, locale),
      effect: reasons.map((reason) => textForLocale(CANVAS_LABELS[reason], locale)).join(' · '),
      style: 'curve',
      color: '#D99516',
      ruvEvidence: { source: '', location: 'Korvo Ruv', confidence: null, status: 'proposed' },
    }),
    confirmation: { at: utcText(Date.now()), reasons },
  };
  addEdge(canvas, edge);
}

export const declineSuggestion = (canvas: Canvas, suggestion: LinkSuggestion): void =>
  void canvas.changeBoard((board) => dismissSuggestion(board, suggestion));
