import { STYLE_PRESETS } from '../../content/looks/card-styles';
import type { BoardNode } from './types';

/** Default card style, used to reset a card. */
export const defaultNodeStyle = {
  ...STYLE_PRESETS.paper,
  fontSize: 22,
  italic: false,
  align: 'center',
  opacity: 1,
  rotation: 0,
  dash: 'solid',
  brightness: 100,
  contrast: 100,
  saturation: 100,
  blur: 0,
  flip: false,
} as const satisfies Partial<BoardNode>;

/** Locked cards can't be edited, nor can those that show a definition. */
export function isEditableNode(node: BoardNode | undefined): node is BoardNode {
  return node !== undefined && !node.locked && !node.officialDefinitionId && !node.functionModelId;
}

export function mediaFilterStyle({ brightness, contrast, saturation, blur }: BoardNode): { filter: string } {
  return {
    filter: `brightness(${brightness}%) contrast(${contrast}%) saturate(${saturation}%) blur(${blur}px)`,
  };
}
