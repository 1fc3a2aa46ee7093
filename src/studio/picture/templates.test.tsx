import { expect, test } from 'vitest';
import { pointInRotatedRect } from '../../base/geometry';
import { LOCALES } from '../../base/languages';
import { BOARD_TEMPLATE_IDS } from '../../content/texts/studio-texts';
import { listBoards } from '../../model/board/board-path';
import { storedTexts } from '../../model/board/stored-texts';
import { boardFromTemplate } from '../../model/canvas/board-from-template';
import { cardMarks } from './card-marks';

const context = new OffscreenCanvas(1, 1).getContext('2d')!;
const measure = (text: string, font: string) => {
  context.font = font;
  return context.measureText(text).width;
};

const letters = (text: string) => text.replace(/[“”|\s]|\[[ x]\]/g, '');

test.each(BOARD_TEMPLATE_IDS)('the template "%s" shows all its words in every language', (id) => {
  const cut: string[] = [];
  for (const locale of LOCALES) {
    for (const { title, nodes } of listBoards(boardFromTemplate(id, locale))) {
      if (id !== 'empty') expect(nodes.length, title).toBeGreaterThanOrEqual(6);
      for (const node of nodes) {
        if (node.kind === 'image') continue;
        const shown = cardMarks(node, locale, measure).map((mark) => (mark.type === 'text' ? mark.text : ''));
        const { kind, text, body } = storedTexts(node);
        const wanted = kind === 'table' ? body : text + body;
        if (!letters(shown.join('')).endsWith(letters(wanted))) cut.push(`${locale}: ${node.text}`);
      }
    }
  }
  expect(cut).toEqual([]);
});

test('dates count from today, and frames hold their cards', () => {
  const { nodes } = boardFromTemplate('project', 'de', '2027-01-20');
  expect(nodes.flatMap(({ end }) => end || [])).toEqual(['2027-01-27', '2027-02-10', '2027-02-24']);
  for (const node of nodes.filter(({ group }) => group)) {
    const frame = nodes.find(({ id }) => id === node.group)!;
    expect(pointInRotatedRect(frame, node)).toBe(true);
    expect(pointInRotatedRect(frame, { x: node.x + node.w, y: node.y + node.h })).toBe(true);
  }
});
