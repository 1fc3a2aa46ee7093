import { isIsoDateOrEmpty, normalizeMoment } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { httpUrlOrEmpty } from '../../base/web-address';
import type { BoardNode } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import type { NodePatch } from '../edit/node-patch';
import { assetUrl } from '../files/board-asset';
import type { ElementRef } from '../records/element-ref';
import { changeElement } from './edit-element';

const ELEMENT_FIELDS = [
  'text',
  'body',
  'url',
  'moment',
  'start',
  'fill',
  'reminderEnabled',
  'priority',
  'group',
  'tags',
  'personalNotes',
  'assetId',
  'elementPresentation',
] as const satisfies readonly (keyof BoardNode)[];

/** Fields of an element that people edit; its place and style are fields of the board. */
export type ElementFields = Partial<Pick<BoardNode, (typeof ELEMENT_FIELDS)[number]>>;

/** Changes the given fields. An empty text clears a field. */
export function updateFields(draft: Draft, ref: ElementRef, patch: ElementFields): void {
  const { node, board } = draft.find(ref) ?? refuse('functional-reference');
  if (patch.assetId && !assetUrl(patch.assetId, board)) refuse('functional-asset');
  if (!isIsoDateOrEmpty(patch.start)) refuse('functional-date');
  const changes: NodePatch = {};
  for (const field of ELEMENT_FIELDS) {
    if (patch[field] !== undefined)
      Object.assign(changes, { [field]: reuseIfEqual<unknown>(node[field], patch[field]) });
  }
  if (patch.url !== undefined) changes.url = httpUrlOrEmpty(patch.url);
  if (patch.moment !== undefined) changes.moment = normalizeMoment(patch.moment) || undefined;
  changeElement(draft, ref, changes);
}

/** The same for screens. */
export const updateElementFields = onRoot(updateFields);
