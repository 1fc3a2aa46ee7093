import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import type { BoardNode } from '../board/types';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { DEFAULT_STUDIO_STYLE } from '../records/studio-style';
import { arrangeStyledElements, type StyledLayout } from './arrange-styled';
import { studioStylePatch } from './style-patch';

describe('changing the style', () => {
  const studio = { type: 'note', style: DEFAULT_STUDIO_STYLE, layers: [], iconUrl: '' } as const;
  const plain = frozen(element('plain'));
  const designed = frozen(element('designed', { elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, studio } }));
  const styleAfter = (patch: Partial<BoardNode>) =>
    studioStylePatch(designed, patch).elementPresentation?.studio?.style;

  test('marks the element as styled by its owner, unless only its motif changes', () => {
    expect(studioStylePatch(plain, { shadow: 'hard' })).toEqual({ shadow: 'hard', reactiveStyle: true });
    const motif = { elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif: 'leaf' } };
    expect(studioStylePatch(plain, motif)).toBe(motif);
    expect(studioStylePatch(designed, motif)).toEqual({
      elementPresentation: { ...motif.elementPresentation, studio },
    });
  });

  test.each<[patch: Partial<BoardNode>, expected: object]>([
    [{ fontSize: 80 }, { textSize: 40, showLabel: true }],
    [{ shadow: 'hard' }, { shadow: 30, showLabel: false }],
    [{ shadow: 'none' }, { shadow: 0 }],
    [
      { fill: '#102030', gradient: false },
      { bg: '#102030', fill: 'solid' },
    ],
    [
      { font: 'hand', bold: true },
      { font: 'sans', weight: 700 },
    ],
    [
      { focusX: 20, fit: 'contain' },
      { mediaX: 20, mediaFit: 'contain' },
    ],
  ])('%j is carried into the design of the tile', (patch, expected) => {
    expect(styleAfter(patch)).toMatchObject(expected);
    expect(studioStylePatch(designed, patch)).toMatchObject(patch);
  });

  test.each([{ locked: true }, { officialDefinitionId: 'ruv-metamodel-v1:zeit' }])(
    'changes nothing with %j',
    (fields) => {
      expect(studioStylePatch({ ...designed, ...fields }, { fill: '#102030' })).toEqual({});
    },
  );
});

describe('arranging elements', () => {
  const nodes = ['a', 'b', 'c', 'd'].map((id, index) => element(id, { x: index * 3600, y: 2800 }));
  const cellsOf = (board: ReturnType<typeof boardOf>) =>
    Object.fromEntries(board.nodes.map(({ id, reactiveCell: cell }) => [id, cell && [cell.col, cell.row]]));

  test.each<[layout: StyledLayout, cells: object]>([
    ['row', { a: [1, 0], b: [2, 0], c: [3, 0], d: [4, 0] }],
    ['column', { a: [1, 0], b: [1, 1], c: [1, 2], d: [1, 3] }],
    ['grid', { a: [1, 0], b: [2, 0], c: [1, 1], d: [2, 1] }],
  ])('as a %s starts beside the centre', (layout, cells) => {
    const arranged = arrangeStyledElements(frozen(boardOf('board', nodes)), layout);
    expect(cellsOf(arranged)).toEqual(cells);
    expect(arranged.nodes[1]).toMatchObject({ x: arranged.nodes[1]!.reactiveCell!.col * 360 });
    expect(arrangeStyledElements(arranged, layout).nodes[0]).toBe(arranged.nodes[0]);
  });

  test('leaves locked ones and the centre in place, and avoids their cells', () => {
    const locked = element('locked', { locked: true, reactiveCell: { col: 2, row: 0 } });
    const centre = element('centre');
    const board = boardOf('board', [centre, locked, ...nodes], {
      mainmap: { version: 1, theme: 'cream', centerId: 'centre' },
    });
    const arranged = arrangeStyledElements(board, 'row');
    expect(arranged.nodes.slice(0, 2)).toEqual([centre, locked]);
    const cells = Object.values(cellsOf(arranged)).slice(1).map(String);
    expect(new Set(cells).size).toBe(5);
    expect(cells).toContain('1,0');
  });

  test('changes nothing if all are locked', () => {
    const board = boardOf('board', [element('a', { locked: true })]);
    expect(arrangeStyledElements(board, 'grid')).toBe(board);
  });
});
