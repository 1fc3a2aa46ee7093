import type { AnimalReaction, LearningAction, LearningAnimal, LearningHabitat } from '../../content/learning/animals';
import { createBoard } from '../board/create';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { createAtEnd } from '../edit/placing/place-at-end';
import { systemItemIcon } from '../pictures/system-tiles';
import { fullAddress } from '../public-map/entry-link';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';

/** The tile of the map that shows the pack until it is installed. */
export const ANIMAL_PACK_ITEM = '@learning-animals';

const ANIMAL_PACK_PICTURE = systemItemIcon({ id: ANIMAL_PACK_ITEM })!;

/** What an animal does in a place. */
export function animalReactionKey(
  animal: LearningAnimal,
  habitat: LearningHabitat,
  action: LearningAction,
): AnimalReaction {
  if (action === 'rest') return `${animal}-rest`;
  if (action === 'feed') return `${animal}-food`;
  if (habitat === 'pond' && animal === 'duck') return 'duck-swim';
  if (habitat === 'pond' && animal === 'rabbit') return 'rabbit-shore';
  if (habitat === 'forest' && animal === 'fox') return 'fox-forest';
  return animal === 'rabbit' ? 'rabbit-hop' : `${animal}-walk`;
}

/** The element that holds the pack, for a board. */
export function createAnimalPackNode(board: BoardDocument): BoardNode {
  return createAtEnd(board, 'note', {
    text: 'Tierwelt',
    body: 'Tier · Umgebung · Handlung · sichtbare Reaktion',
    reactiveCell: { col: -1, row: -1 },
    customElement: true,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      motif: 'learning',
      previewImage: fullAddress(ANIMAL_PACK_PICTURE),
      learningPack: 'animals-v1',
    },
  });
}

/** The pack as a project of its own, for passing on. */
export function createAnimalLearningBoard(): BoardDocument {
  const board = createBoard('Tierwelt · Korvo Lernpaket');
  return { ...board, nodes: [createAnimalPackNode(board)] };
}

export const hasAnimalPack = (root: BoardDocument): boolean =>
  flattenBoardTree(root).some(({ node }) => node.elementPresentation?.learningPack === 'animals-v1');
