import { type Dated, localDateOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { isRightToLeft, shownHashtags } from '../../base/text';
import { storedTexts } from '../../model/board/stored-texts';
import type { BoardNode } from '../../model/board/types';
import { cardText } from '../../model/edit/naming';
import { textBelowName } from '../../model/element/text/element-text';
import { definitionOfNode, definitionSummary } from '../../model/graph/function-definitions';
import { type CardContent, cardContent, listItems } from '../../ui/cards/card-content';
import { datesOf } from '../../ui/records/entry-meta';
import { fontOf, layoutText, type Mark, type Measure, type TextStyle } from './text-block';

/** The text of these cards is only bold when the person wants it, that of all others always. */
const PLAIN_TITLES: ReadonlySet<BoardNode['kind']> = new Set(['shape', 'quote', 'code']);

/** The words and signs on a card, for a picture of the board. For `facts`, see `cardFacts`; `dates` are those of today. */
export function cardMarks(node: BoardNode, locale: Locale, measure: Measure, facts = '', dates: Dated = {}): Mark[] {
  if (node.kind === 'symbol') return [symbolMark(node)];
  if (node.kind === 'swatch') return swatchMarks(node, measure);
  const content = cardContent(node, true);
  if (content === 'table') return tableMarks(node);
  const text = cardText(node, locale);
  const definition = content === 'concept' && definitionOfNode(node);
  const body = definition ? definitionSummary(definition, locale) : textBelowName(node, locale);
  const isBold = node.bold || !PLAIN_TITLES.has(node.kind);
  const foot = footMarks(node, dates, text, locale, measure);
  const title = layoutText(measure, { ...node, bold: isBold }, node.kind === 'quote' ? `“${text}”` : text, {
    w: node.w,
    top: titleTop(node),
    bottom: node.h - 15 - foot.height,
    size: node.kind === 'frame' ? 18 : node.fontSize,
  });
  const marks = [
    ...(node.kind === 'task' ? checkBox(node, 18, 22, 17, 2, node.status === 'done') : []),
    ...foot.marks,
    ...title.marks,
  ];
  if (node.kind === 'shape') return marks;
  const top = title.end + 12;
  if (content === 'list') return [...marks, ...listMarks(node, top, measure)];
  const lay = (words: string, from: number, bottom: number, beside = words) =>
    layoutText(measure, plain(node), words, { w: node.w, top: from, bottom, size: textSize(node), beside });
  const bottom = node.h - 12 - foot.height;
  if (!facts || !isTextCard(node)) return body ? [...marks, ...lay(body, top, bottom).marks] : marks;
  // They stay when the text has to be cut.
  const end = bottom - lay(facts, 0, bottom).end;
  const said = body ? lay(body, top, end) : { marks: [], end: top };
  return [...marks, ...said.marks, ...lay(facts, Math.min(said.end, end), bottom, text).marks];
}

const textSize = ({ fontSize }: BoardNode): number => Math.min(fontSize, 17);

const TEXTS: readonly CardContent[] = ['note', 'text', 'quote', 'code', 'link'];

const isTextCard = (node: BoardNode): boolean => TEXTS.includes(cardContent(node, true));

/** The date and the hashtags, each on a line at the foot of the card, on the side on which its title begins. */
function footMarks(
  node: BoardNode,
  dates: Dated,
  title: string,
  locale: Locale,
  measure: Measure,
): { marks: readonly Mark[]; height: number } {
  const hasTags = isTextCard(node);
  const hasDate = hasTags || cardContent(node, true) === 'task';
  const date = hasDate ? datesOf(dates, { today: localDateOf(Date.now()) }, locale).join(' ') : '';
  const lines = [date, hasTags ? shownHashtags(node.tags) : ''].filter(Boolean);
  const size = textSize(node);
  const step = 1.3 * size;
  const marks = lines.flatMap((line, at) => {
    const top = node.h - 12 - (lines.length - at) * step;
    return layoutText(measure, { ...plain(node), bold: line === date }, line, {
      w: node.w,
      top,
      bottom: top + step,
      size,
      beside: title,
    }).marks;
  });
  return { marks, height: lines.length * step };
}

const plain = (style: TextStyle): TextStyle => ({ ...style, bold: false, italic: false });

function titleTop({ kind, h, fontSize }: BoardNode): number {
  if (kind === 'shape') return Math.max(15, h / 2 - fontSize);
  return { frame: 12, task: 50, quote: 25 }[kind as string] ?? 20;
}

function symbolMark({ symbol, w, h, font, color }: BoardNode): Mark {
  const size = 0.8 * Math.min(w, h);
  const look = { font: fontOf({ font, bold: false, italic: false }, size), color, align: 'center' as const };
  return { type: 'text', text: symbol, x: w / 2, y: h / 2, ...look, centred: true };
}

function swatchMarks(node: BoardNode, measure: Measure): Mark[] {
  const { w, h, fill, color } = node;
  const style = { ...node, color: fill === '#203f35' ? '#ffffff' : color };
  return layoutText(measure, style, node.text || fill, { w, top: h - 55, bottom: h - 12, size: 18 }).marks;
}

/** `start` is measured from the side on which the card's text begins. */
function checkBox(
  { text, w, color }: BoardNode,
  start: number,
  y: number,
  size: number,
  lineWidth: number,
  checked: boolean,
): Mark[] {
  const x = isRightToLeft(text) ? w - start - size : start;
  const box: Mark = { type: 'box', x, y, w: size, h: size, color, lineWidth };
  const points = [
    [x + 0.18 * size, y + 0.48 * size],
    [x + 0.47 * size, y + 0.78 * size],
    [x + 0.9 * size, y + 0.16 * size],
  ] as const;
  return checked ? [box, { type: 'line', points, color, lineWidth }] : [box];
}

const MOST_LINES = 15;

function listMarks(node: BoardNode, top: number, measure: Measure): Mark[] {
  const items = listItems(storedTexts(node).body).slice(0, MOST_LINES);
  return items.flatMap(({ text, checked }, index) => {
    const y = top + index * 26;
    if (y + 18 > node.h) return [];
    const place = { w: node.w - 24, left: isRightToLeft(node.text) ? 0 : 24, top: y, bottom: node.h - 10, size: 17 };
    const words = layoutText(measure, { ...node, bold: false }, text, place);
    return [...checkBox(node, 20, y + 2, 14, 1.3, checked), ...words.marks];
  });
}

function tableMarks(node: BoardNode): Mark[] {
  const { body, text, w, h, color, stroke } = storedTexts(node);
  const rows = (body || text).split(/\r?\n/).map((line) => line.split('|'));
  const rowHeight = Math.min(52, (h - 30) / rows.length);
  const columnWidth = (w - 30) / Math.max(...rows.map((cells) => cells.length));
  const turned = isRightToLeft(body || text);
  return rows.slice(0, MOST_LINES).flatMap((cells, row) =>
    cells.flatMap((cell, column): Mark[] => {
      const x = turned ? w - 15 - (column + 1) * columnWidth : 15 + column * columnWidth;
      const y = 15 + row * rowHeight;
      const words = [...cell.trim()].slice(0, 30).join('');
      const look = {
        font: '15px Arial',
        color,
        align: turned ? ('right' as const) : ('left' as const),
        centred: true as const,
      };
      return [
        { type: 'box', x, y, w: columnWidth, h: rowHeight, color: stroke, lineWidth: 0.6 },
        {
          type: 'text',
          text: words,
          x: turned ? x + columnWidth - 5 : x + 5,
          y: y + rowHeight / 2,
          ...look,
          maxWidth: Math.max(1, columnWidth - 10),
        },
      ];
    }),
  );
}
