/*
 * Turns one stored board into a checked one. Nodes come first, because their index decides which
 * frames and which ends of connections exist; assets follow, because pictures, wallpapers, covers
 * and the backgrounds of the mainmap are looked up in them. Refusals inside a node or connection
 * carry the ids of the board and the element.
 */
import { numberIn, oneOf, type RulesFor, readFields, required } from '../../../base/checks';
import { isPlainObject, type PlainObject, withChecked } from '../../../base/json';
import { ownValue } from '../../../base/lookup';
import { memoizeValidator } from '../../../base/memoize-validator';
import { checkAt, refuse } from '../../../base/refuse';
import { indexById, readList } from '../../graph/record-list';
import { readHistory } from '../../graph/validate-graph';
import { BOARD_LIMITS } from '../../records/limits';
import { validateMainmapDocument } from '../../records/map/mainmap-document';
import { mapEntries } from '../../records/map/map-references';
import type { BoardAsset, BoardBackground, BoardDocument, BoardEdge, BoardNode, BoardView } from '../types';
import { BUILTIN_ASSET_IDS } from '../vocabulary';
import { requireId, requireText } from './node-fields';
import { validateBoardAsset } from './validate-asset';
import { validateBoardEdge, validateBoardStroke } from './validate-edges';
import { validateBoardNode } from './validate-node';

type Assets = BoardDocument['assets'];
type NodeIndex = ReadonlyMap<string, BoardNode>;

/**
 * Validates a single board. Its sub-boards and the project's graph aren't checked here: the check of the tree does that
 * every time, since a save writes the graph into a board in place.
 */
export const validateBoard = memoizeValidator((value): BoardDocument => {
  // Nothing here tests the shape of the board. The casts rely on the caller having checked that
  // the lists are arrays and that `assets` is a plain object.
  const board = value as PlainObject;
  const id = requireId(board.id);
  const stored = readList(board.nodes, BOARD_LIMITS.nodes, (node) => readNode(node, id));
  const index = indexById(stored, 'invalid');
  // The index still holds the nodes from before this step. That is enough, since it is only used
  // to ask whether an id exists, and clearing a group changes no id.
  const nodes = mapEntries(stored, (node) => leaveMissingGroup(node, index));
  const assets = readAssets(board.assets as PlainObject);
  for (const node of nodes) checkAt({ boardId: id, nodeId: node.id }, () => checkPictures(node, assets));
  const edges = readList(board.edges, BOARD_LIMITS.edges, (edge) => readEdge(edge, id, index));
  // The index isn't kept: the call is made to refuse two connections with the same id. The same
  // goes for the strokes below.
  indexById(edges, 'invalid');
  const strokes = readList(board.strokes, BOARD_LIMITS.strokes, validateBoardStroke);
  indexById(strokes, 'invalid');
  const title = requireText(board.title, 120);
  const mainmap = board.mainmap === undefined ? undefined : validateMainmapDocument(board.mainmap);
  for (const design of Object.values(mainmap?.appearance ?? {})) {
    if (design.backgroundAssetId && !isImage(ownValue(assets, design.backgroundAssetId))) refuse('order-background');
  }
  // Wrong texts refuse the board, while an unknown background becomes 'dots' and the two flags are
  // true only for a literal `true`.
  return withChecked<BoardDocument>(board, {
    format: 'plexa',
    version: 1,
    id,
    title,
    isTemplate: board.isTemplate === true,
    createdAt: requireText(board.createdAt, 40),
    updatedAt: requireText(board.updatedAt, 40),
    nodes,
    edges,
    strokes,
    assets,
    view: readView(board.view),
    background: isBackground(board.background) ? board.background : 'dots',
    snap: board.snap === true,
    maps: board.maps as BoardDocument['maps'],
    mainmap,
    ruvCore: board.ruvCore as BoardDocument['ruvCore'],
    ruvHistory: readHistory(board.ruvHistory),
  });
});

const isBackground = oneOf<BoardBackground>(['paper', 'dots', 'grid', 'dark', 'sage', 'blueprint', 'cork', 'blank']);

const VIEW_RULES: RulesFor<BoardView> = {
  x: required(numberIn(-400_000, 400_000), 'invalid'),
  y: required(numberIn(-400_000, 400_000), 'invalid'),
  zoom: required(numberIn(0.15, 3), 'invalid'),
};

/**
 * A view that isn't an object is replaced by the origin at zoom 1. An object with a number out of
 * range is refused instead: zoom 3 passes, zoom 4 doesn't.
 */
const readView = memoizeValidator((view) =>
  readFields(isPlainObject(view) ? view : { x: 0, y: 0, zoom: 1 }, VIEW_RULES),
);

function readNode(value: unknown, boardId: string): BoardNode {
  return checkAt({ boardId, nodeId: isPlainObject(value) ? value.id : undefined }, () => validateBoardNode(value));
}

/** Removes the reference to a frame that isn't on the board. */
const leaveMissingGroup = (node: BoardNode, nodes: NodeIndex): BoardNode =>
  node.group === '' || nodes.has(node.group) ? node : validateBoardNode({ ...node, group: '' });

/** The error names the element from which the connection starts. */
function readEdge(value: unknown, boardId: string, nodes: NodeIndex): BoardEdge {
  return checkAt({ boardId, nodeId: isPlainObject(value) ? value.from : undefined }, () => {
    const edge = validateBoardEdge(value);
    // The ends are texts by now, so a stored `from` of 12 finds the node with the id '12'.
    return nodes.has(edge.from) && nodes.has(edge.to) ? edge : refuse('invalid');
  });
}

/**
 * The sum starts at zero for each table of assets, so two files that are small enough alone can be
 * refused together. The total over several boards is kept by the check of the tree.
 */
const readAssets = memoizeValidator((value): Assets => {
  let characters = 0;
  const countData = (length: number) => {
    characters += length;
    if (characters > BOARD_LIMITS.total) refuse('limit');
  };
  const entries = Object.entries(value as PlainObject);
  return Object.fromEntries(entries.map(([key, asset]) => [key, validateBoardAsset(key, asset, countData)]));
});

/**
 * A missing asset counts as not being an image.
 */
const isImage = (asset: BoardAsset | undefined): boolean => asset?.mime.startsWith('image/') ?? false;

const needsFile = oneOf(['image', 'video', 'audio', 'file']);
const isBuiltIn = oneOf(BUILTIN_ASSET_IDS);

/**
 * An element with an `assetId` needs a file for it, whatever its kind; without one, only the four
 * kinds in `needsFile` are refused. Built-in pictures have no entry in the assets and count as
 * PNG.
 */
function checkPictures({ kind, assetId, elementPresentation }: BoardNode, assets: Assets): void {
  const mime = isBuiltIn(assetId) ? 'image/png' : ownValue(assets, assetId)?.mime;
  if (assetId ? mime === undefined : needsFile(kind)) refuse('invalid');
  // The kind must match the start of the type: an image element with 'video/mp4' is refused, while
  // a 'file' element takes any type that the assets allow.
  if (needsFile(kind) && kind !== 'file' && !mime?.startsWith(`${kind}/`)) refuse('invalid');
  const { wallpaperAssetId, cover } = elementPresentation ?? {};
  // Wallpapers and covers are looked up only among the board's own assets, without the exception
  // for built-in pictures.
  if (wallpaperAssetId && !isImage(ownValue(assets, wallpaperAssetId))) refuse('element-wallpaper');
  if (cover && !isImage(ownValue(assets, cover.assetId))) refuse('element-cover');
}
