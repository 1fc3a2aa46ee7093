/*
 * Defines the rows of the element's design panel as plain data, grouped by the section that shows
 * them. Rows for a single field come from controlsOf, which pairs reading the field with a patch
 * for it. Rows that derive their value, or change several fields at once, spell out read and write
 * themselves.
 */
import { STYLE_PRESETS } from '../../content/looks/card-styles';
import type { BoardNode, FontKey } from '../../model/board/types';
import { FONT_STACKS } from '../../model/board/vocabulary';
import { elementPresentationOf } from '../../model/records/element-presentation';
import { controlsOf, type DesignControl } from './design-controls';

const { range, colour, check, choice } = controlsOf<BoardNode>();

/** The fill of a card that is no longer transparent. */
const PAPER = STYLE_PRESETS.paper.fill;

export const APPEARANCE_CONTROLS: readonly DesignControl<BoardNode>[] = [
  { ...colour('fill', 'tileFill'), half: 'start' },
  { ...colour('fill2', 'secondColor'), half: 'end', isShown: ({ gradient }) => gradient },
  {
    kind: 'check',
    label: 'gradient',
    half: 'start',
    read: ({ gradient }) => gradient,
    // A gradient needs a visible fill, so a transparent card gets the paper colour in the same
    // patch. A fill of '#ff0000' stays as it is.
    write: (gradient, { fill }) => ({ gradient, fill: fill === 'transparent' ? PAPER : fill }),
  },
  {
    kind: 'check',
    label: 'transparent',
    half: 'end',
    read: ({ fill }) => fill === 'transparent',
    // Clears the gradient in both directions, so that it's never left on over a transparent fill.
    // Unchecking gives the paper colour, since the earlier fill isn't kept anywhere.
    write: (isTransparent) => ({ fill: isTransparent ? 'transparent' : PAPER, gradient: false }),
  },
  range('radius', 'corners', 0, 48),
  range('opacity', 'opacity', 0.1, 1, 0.05),
  range('rotation', 'rotation', -180, 180),
  colour('stroke', 'border'),
  range('strokeWidth', 'borderWidth', 0, 20, 0.5),
  choice('dash', 'border', [{ value: 'solid' }, { value: 'dashed' }, { value: 'dotted' }], true),
];

const FONTS = (Object.keys(FONT_STACKS) as FontKey[]).map((value) => ({
  value,
  style: { fontFamily: FONT_STACKS[value] },
}));

export const TYPE_CONTROLS: readonly DesignControl<BoardNode>[] = [
  choice('font', 'font', FONTS),
  range('fontSize', 'fontSize', 8, 200),
  colour('color', 'foreground'),
  { ...check('bold', 'bold'), half: 'start' },
  { ...check('italic', 'italic'), half: 'end' },
  choice('align', 'align', [{ value: 'left' }, { value: 'center' }, { value: 'right' }]),
];

export const EFFECT_CONTROLS: readonly DesignControl<BoardNode>[] = [
  choice('shadow', 'shadow', [{ value: 'none' }, { value: 'soft' }, { value: 'hard' }, { value: 'glow' }]),
];

export const PICTURE_CONTROLS: readonly DesignControl<BoardNode>[] = [
  range('brightness', 'brightness', 0, 200),
  range('contrast', 'contrast', 0, 200),
  range('saturation', 'saturation', 0, 200),
  range('blur', 'blur', 0, 20, 0.5),
];

export const ROLE_CONTROLS: readonly DesignControl<BoardNode>[] = [
  {
    kind: 'check',
    label: 'tool',
    read: ({ elementPresentation }) => elementPresentation?.role === 'tool',
    // The patch holds the whole elementPresentation, so the other parts are copied from the node.
    // With the role alone, its cover or symbol would be lost.
    write: (isTool, node) => ({
      elementPresentation: { ...elementPresentationOf(node), role: isTool ? 'tool' : 'input' },
    }),
  },
];
