import { LINE_INK } from '../../base/colours';
import { addDays, localDateOf } from '../../base/dates';
import { directionOf, type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import type { TemplateBoard, TemplateCard, TemplateColour } from '../../content/templates/board-template';
import { BOARD_TEMPLATES } from '../../content/templates/templates';
import { studioLabel } from '../../content/texts/studio-labels';
import type { BoardTemplateId } from '../../content/texts/studio-texts';
import { createBoard, createEdge, createNode } from '../board/create';
import type { BoardDocument, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';

/** The language in which a template is written, and the day from which its dates count. */
interface Setting {
  locale: Locale;
  today: string;
}

/** A new project with the cards of a template. */
export function boardFromTemplate(id: BoardTemplateId, locale: Locale, today = localDateOf(Date.now())): BoardDocument {
  if (id === 'empty') return createBoard(studioLabel('untitled', locale));
  const template = BOARD_TEMPLATES[id];
  return validateBoardTree(fillBoard(textForLocale(template.title, locale), template, { locale, today }));
}

function fillBoard(title: string, { cards, lines = [] }: TemplateBoard, setting: Setting): BoardDocument {
  const words = (text: LocalizedText) => textForLocale(text, setting.locale);
  const maps: BoardDocument[] = [];
  const nodes = new Map<string, BoardNode>();
  // Frames come first, so that their cards find them.
  for (const [name, card] of Object.entries(cards)) {
    const map = card.inside && fillBoard(words(card.text), card.inside, setting);
    if (map) maps.push(map);
    const group = (card.frame && nodes.get(card.frame)?.id) ?? '';
    nodes.set(name, templateNode(card, { group, ...(map && { submapId: map.id }) }, setting));
  }
  const edges = lines.map(({ from, to, label }) =>
    createEdge(nodes.get(from)!.id, nodes.get(to)!.id, { label: words(label), style: 'arrow', color: LINE_INK }),
  );
  return { ...createBoard(title), nodes: [...nodes.values()], edges, ...(maps.length > 0 && { maps }) };
}

const FILLS: Record<TemplateColour, string> = {
  yellow: '#f6df9d',
  green: '#b5d4c5',
  pink: '#e7bccb',
  blue: '#bdd3ec',
  white: '#fffdf6',
};

function templateNode(card: TemplateCard, place: Partial<BoardNode>, { locale, today }: Setting): BoardNode {
  const { kind, box, text, body, colour, fill = colour && FILLS[colour], picture, start, end } = card;
  const [x, y, w, h] = box;
  const isCard = kind !== 'text' && kind !== 'frame' && kind !== 'swatch';
  return createNode(kind, x, y, {
    w,
    h,
    text: textForLocale(text, locale),
    ...(body && { body: textForLocale(body, locale) }),
    ...(fill && { fill }),
    ...(picture && { assetId: picture }),
    ...(start !== undefined && { start: addDays(today, start) }),
    ...(end !== undefined && { end: addDays(today, end) }),
    ...(isCard && { radius: 12, fontSize: 20 }),
    ...(kind === 'quote' && { font: 'serif', fontSize: 26, italic: true }),
    ...(directionOf(locale) === 'rtl' && kind !== 'shape' && { align: 'right' }),
    ...place,
  });
}
