import { isEditableNode } from '../board/node-style';
import type { BoardNode } from '../board/types';
import { elementPresentationOf } from '../records/element-presentation';
import { normalizeStudioStyle, type StudioStyle } from '../records/studio-style';

type Patch = Partial<BoardNode>;

const STYLE_FIELDS = [
  'fill',
  'fill2',
  'gradient',
  'color',
  'stroke',
  'strokeWidth',
  'dash',
  'radius',
  'opacity',
  'shadow',
  'font',
  'fontSize',
  'bold',
  'italic',
  'align',
  'rotation',
  'brightness',
  'contrast',
  'saturation',
  'blur',
] as const satisfies readonly (keyof BoardNode)[];

/** Names of card fields in the design of a tile. */
const STUDIO_FIELDS = {
  fill: 'bg',
  fill2: 'bg2',
  color: 'fg',
  stroke: 'accent',
  strokeWidth: 'border',
  radius: 'radius',
  font: 'font',
  fontSize: 'textSize',
  align: 'align',
  brightness: 'brightness',
  saturation: 'saturation',
  blur: 'blur',
  fit: 'mediaFit',
  focusX: 'mediaX',
  focusY: 'mediaY',
} as const satisfies Partial<Record<keyof BoardNode, keyof StudioStyle>>;

const SHOWS_LABEL = ['font', 'fontSize', 'bold', 'italic', 'align', 'color'] as const;
const STUDIO_SHADOWS = { none: 0, soft: 16, hard: 30, glow: 40 };

/** Applies a change of an element's style to its tile design too, if it has one. */
export function studioStylePatch(node: BoardNode, patch: Patch): Patch {
  if (!isEditableNode(node)) return {};
  const result: Patch = STYLE_FIELDS.some((field) => field in patch) ? { ...patch, reactiveStyle: true } : patch;
  const presentation = { ...elementPresentationOf(node), ...patch.elementPresentation };
  const former = node.elementPresentation?.studio;
  if (!former) return result;
  const studio = { ...former, ...patch.elementPresentation?.studio };
  const style = normalizeStudioStyle({ ...studio.style, ...studioChanges(patch) });
  return { ...result, elementPresentation: { ...presentation, studio: { ...studio, style } } };
}

function studioChanges(patch: Patch): Record<string, unknown> {
  const changes: Record<string, unknown> = {};
  for (const [field, studioField] of Object.entries(STUDIO_FIELDS)) {
    if (field in patch) changes[studioField] = patch[field as keyof BoardNode];
  }
  if (patch.gradient !== undefined) changes.fill = patch.gradient ? 'gradient' : 'solid';
  if (patch.bold !== undefined) changes.weight = patch.bold ? 700 : 400;
  if (patch.shadow) changes.shadow = STUDIO_SHADOWS[patch.shadow];
  if (SHOWS_LABEL.some((field) => field in patch)) changes.showLabel = true;
  return changes;
}
