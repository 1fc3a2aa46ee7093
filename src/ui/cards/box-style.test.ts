import { expect, test } from 'vitest';
import { element } from '../../testing/boards';
import { nodeBoxStyle, nodeFrameStyle } from './box-style';

const look = { fill: '#111111', fill2: '#222222', gradient: true, stroke: '#333333', strokeWidth: 2, rotation: 15 };

test('a tile has the complete style, and a card on the canvas its position', () => {
  const node = element('a', { ...look, shadow: 'glow', bold: true, font: 'serif' });
  const shared = {
    background: 'linear-gradient(135deg, #111111, #222222)',
    border: '2px solid #333333',
    fontFamily: 'Georgia, serif',
    fontWeight: 700,
  };
  expect(nodeBoxStyle(node)).toMatchObject({ ...shared, boxShadow: '0 0 22px #33333355' });
  expect(nodeBoxStyle(node)).not.toHaveProperty('transform');
  expect(nodeFrameStyle(node)).toMatchObject({ ...shared, width: 240, transform: 'rotate(15deg)' });
});

test.each([
  ['shape', 'transparent', 'none'],
  ['symbol', 'transparent', '2px solid #333333'],
] as const)('a %s on the canvas draws its own background', (kind, background, border) => {
  expect(nodeFrameStyle(element('a', look, kind))).toMatchObject({ background, border });
});
