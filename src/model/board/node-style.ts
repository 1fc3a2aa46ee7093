import { DARK_INK, isDarkPaper, LIGHT_INK, LINE_INK } from '../../base/colours';
import { BOARD_BACKGROUNDS } from '../../content/looks/card-palettes';
import { STYLE_PRESETS } from '../../content/looks/card-styles';
import type { BoardDocument, BoardNode } from './types';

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

/**
 * The text colour of a card on a board. Without a ground of its own, text in the usual ink turns light on a dark board.
 * There, symbols never have one.
 */
export function inkOn(background: BoardDocument['background'], { kind, fill, color }: BoardNode): string {
  const hasGround = kind !== 'symbol' && fill !== 'transparent';
  const isLost = !hasGround && color === DARK_INK && isDarkPaper(BOARD_BACKGROUNDS[background]);
  return isLost ? LIGHT_INK : color;
}

/** The colour of handwriting, which is on the board as well as on its cards. */
export const strokeInk = (isOnDark: boolean, color: string): string =>
  isOnDark && color === DARK_INK ? LINE_INK : color;
