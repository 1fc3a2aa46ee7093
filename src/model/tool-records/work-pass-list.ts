import { text } from '../../base/checks';
import { isBase64 } from '../../base/files/base64';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { parseWorkPass, serializeWorkPass, WORK_PASS_SOURCE_PREFIX, type WorkPass } from '../element/text/work-pass';
import { isToolAsset, TOOL_PICTURE_TYPES, type ToolAsset, type ToolResult } from './tool-result';

/** A work pass with the element that holds it. */
export interface StoredWorkPass {
  work: WorkPass;
  node: BoardNode;
}

/** All work passes of a project, the one that was changed last first. Of copies with one id the first in the tree counts. */
export function listWorkPasses(root: BoardDocument): readonly StoredWorkPass[] {
  const found = new Map<string, StoredWorkPass>();
  for (const { node } of flattenBoardTree(root)) {
    if (!node.source.startsWith(WORK_PASS_SOURCE_PREFIX) || found.has(node.source)) continue;
    const work = parseWorkPass(node.body);
    if (work && node.source === WORK_PASS_SOURCE_PREFIX + work.id) found.set(node.source, { work, node });
  }
  return [...found.values()].sort((one, other) => other.work.updatedAt.localeCompare(one.work.updatedAt));
}

/** The picture of a work pass's element. */
export function workPassImageOf(root: BoardDocument | undefined, { id, source, assetId }: BoardNode) {
  const entry = root && flattenBoardTree(root).find(({ node }) => node.id === id && node.source === source);
  const asset = ownValue(entry?.board.assets ?? {}, assetId);
  if (!asset || !TOOL_PICTURE_TYPES.includes(asset.mime)) return undefined;
  const { name, mime, src } = asset;
  return { name, mime, src };
}

/** Whether an address is that of a PNG, JPEG or WebP picture that is written out in it. */
export function isPictureAddress(address: string): boolean {
  const [head] = /^data:image\/(png|jpeg|webp);base64,/.exec(address) ?? [];
  return head !== undefined && isBase64(address, head.length);
}

/** A work pass as an element. Saving the same pass again updates it. */
export function workPassToolResult(work: WorkPass, preview?: ToolAsset): ToolResult {
  const body = serializeWorkPass(work);
  if (preview) {
    const isPicture = text(250, 1)(preview.name) && isToolAsset(preview) && isPictureAddress(preview.src);
    if (!isPicture) refuse('dopus-image');
  }
  return {
    title: work.title.trim(),
    body,
    kind: preview ? 'image' : 'note',
    category: 'collections',
    source: WORK_PASS_SOURCE_PREFIX + work.id,
    tags: 'dOPUS, Kunst, Werkpass',
    ...(preview && { asset: preview }),
  };
}
