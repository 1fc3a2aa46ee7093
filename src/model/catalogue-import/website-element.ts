import { refuse } from '../../base/refuse';
import { cutText, joinTags } from '../../base/text';
import { canonicalizeUrl } from '../../base/web-address';
import { cellPoint } from '../board/cell-point';
import { createNode } from '../board/create';
import { nearestFreeCell, takenCells } from '../board/tile-grid';
import type { BoardDocument, BoardNode } from '../board/types';
import { topicTagsForUrl } from '../public-map/topic-tags';
import { DEFAULT_ELEMENT_PRESENTATION, type SourceLink } from '../records/element-presentation';
import { cellKey } from '../records/grid-cell';
import { BOARD_LIMITS } from '../records/limits';

export interface PinnedWebsite {
  url: string;
  title: string;
  description?: string;
  tags?: readonly string[];
  /** What the site offers to read. */
  parts?: readonly SourceLink[];
  image?: string;
}

/** An element's source takes so many characters. */
const LONGEST_SOURCE = 500;

/** The fields of an element that stands for a web site. */
export function websiteFields(site: PinnedWebsite, introPriority = ''): Partial<BoardNode> {
  const { url, title, description = '', tags, parts = [], image } = site;
  return {
    text: cutText(title, 120),
    body: description,
    tags: joinTags(tags ?? topicTagsForUrl(url, title, description)),
    url,
    source: url.length > LONGEST_SOURCE ? new URL(url).origin : url,
    customElement: true,
    tileFormat: 'square',
    fill: '#f8f9f5',
    color: '#20382c',
    radius: 12,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      motif: 'link',
      ...(parts.length > 0 && { sourceLine: parts }),
      ...(image && { previewImage: image }),
      ...(introPriority && { introPriority }),
    },
  };
}

/** The element of a board that leads to a page already. */
export function findWebsiteElement({ nodes }: BoardDocument, url: string): BoardNode | undefined {
  const address = canonicalizeUrl(url);
  return nodes.find((node) => node.url && canonicalizeUrl(node.url) === address);
}

/** Adds an element for each web site to which none leads yet. Fails with "limit" when the board can't take them all. */
export function addLinkNodes(board: BoardDocument, sites: readonly PinnedWebsite[]): BoardDocument {
  const taken = takenCells(board.nodes);
  const known = new Set(board.nodes.map(({ url }) => url && canonicalizeUrl(url)));
  const nodes = [...board.nodes];
  for (const site of sites) {
    const address = canonicalizeUrl(site.url);
    if (known.has(address)) continue;
    if (nodes.length >= BOARD_LIMITS.nodes) refuse('limit');
    known.add(address);
    const cell = nearestFreeCell(taken, { col: 1, row: 0 });
    taken.add(cellKey(cell));
    const { x, y } = cellPoint(cell);
    nodes.push(createNode('link', x, y, { ...websiteFields(site), reactiveCell: cell }));
  }
  return nodes.length === board.nodes.length ? board : { ...board, nodes };
}
