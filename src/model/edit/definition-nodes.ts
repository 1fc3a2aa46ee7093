import { generateId } from '../../base/ids';
import { LOCALES, type Locale, textForLocale } from '../../base/languages';
import { cutText } from '../../base/text';
import { DEFINITION_ROLE_ORDER, type DefinitionRole } from '../../content/concepts/definition-roles';
import type { BoardDocument, BoardNode } from '../board/types';
import { definitionOfNode, type FunctionDefinition } from '../graph/function-definitions';

const SIDE = 240;
const STEP = 280;
const GAP = 10;
const COLUMNS = 3;
const MOST_ROWS = 1500;

/** Fields for `createNode` that bind the new node to a definition. */
export function definitionNodeFields(
  definition: FunctionDefinition,
  locale: Locale,
  board: BoardDocument,
): Partial<BoardNode> {
  const { id, role, source, status, modelId, fill, color } = definition;
  const text = textForLocale(definition.title, locale);
  const body = textForLocale(definition.definition, locale);
  const word = { id: generateId(), form: text, meaning: cutText(body, 4000), kind: role, context: '', source };
  return {
    ...freeSlot(role, board.nodes),
    ...(status === 'official' ? { officialDefinitionId: id } : { functionModelId: modelId }),
    definitionLocale: LOCALES.indexOf(locale),
    text,
    body,
    source,
    ruvKind: role,
    word: { ...word, aliases: [] },
    personalNotes: '',
    fill,
    fill2: fill,
    color,
    stroke: color,
    gradient: false,
    strokeWidth: 0,
    radius: 28,
    font: 'sans',
    fontSize: 18,
    bold: false,
    align: 'center',
    shadow: 'none',
    animation: 'emerge',
    w: SIDE,
    h: SIDE,
    tileFormat: 'square',
  };
}

/** The first free place in the column of the role. */
function freeSlot(role: DefinitionRole, nodes: readonly BoardNode[]): { x: number; y: number } {
  const x = (DEFINITION_ROLE_ORDER.indexOf(role) % COLUMNS) * STEP;
  const reach = SIDE + GAP;
  const column = nodes.filter((node) => x < node.x + node.w + GAP && x + reach > node.x);
  for (let row = 0; row < MOST_ROWS; row += 1) {
    const y = row * STEP;
    if (column.every((node) => y >= node.y + node.h + GAP || y + reach <= node.y)) return { x, y };
  }
  return { x: nodes.length * STEP, y: 0 };
}

/** Definitions are grouped by role, with new ones last in their group; other nodes come at the end. */
export function insertNodeByRole(nodes: readonly BoardNode[], node: BoardNode): BoardNode[] {
  const rankOf = ({ ruvKind }: BoardNode) => DEFINITION_ROLE_ORDER.indexOf((ruvKind || 'element') as DefinitionRole);
  const after = definitionOfNode(node)
    ? nodes.findIndex((other) => definitionOfNode(other) && rankOf(other) > rankOf(node))
    : -1;
  return after < 0 ? [...nodes, node] : nodes.toSpliced(after, 0, node);
}
