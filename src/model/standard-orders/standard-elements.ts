import { refuse } from '../../base/refuse';
import { type StandardOrderKey, standardOrderKeyOf } from '../../content/categories/standard-order-keys';
import { createBoard } from '../board/create';
import type { DatedNode } from '../board/stored-dates';
import type { NodeKind } from '../board/types';
import { type Draft, withResult } from '../edit/edit-root';
import { createAtEnd } from '../edit/placing/place-at-end';
import { placeNode } from '../edit/placing/place-node';
import { datesOf } from '../element/edit-element';
import { changeStandardRecord } from '../element/standard-record';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import type { StandardRecord } from '../records/standard-record';

/** The fields of a new element in a standard order. */
export interface StandardElementSpec extends Partial<Pick<DatedNode, 'url' | 'moment' | 'start'>> {
  /** The title. */
  text: string;
  body?: string;
  kind?: NodeKind;
  record?: StandardRecord;
}

const KIND_OF_ORDER: Readonly<Partial<Record<StandardOrderKey, NodeKind>>> = {
  projects: 'map',
  collections: 'map',
  tasks: 'task',
  links: 'link',
  apps: 'link',
};

/** Creates an element on a board with free space and adds it to an order. */
export function createInOrder(draft: Draft, order: string, spec: StandardElementSpec): ElementRef {
  const key = standardOrderKeyOf(order) ?? refuse('standard-order');
  const { body = '', url = '', start = '', kind = KIND_OF_ORDER[key] ?? 'note', record } = spec;
  const text = spec.text.trim();
  if (!text || text.length > 120) refuse('standard-element');
  const fields = { text, body, url, start, ...datesOf(spec) };
  const map = kind === 'map' ? createBoard(text) : undefined;
  const motif = key === 'projects' ? 'work' : 'folder';
  const portal = map && {
    submapId: map.id,
    customElement: true,
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif },
  };
  const placed = placeNode(draft, (board) => createAtEnd(board, kind, { ...fields, ...portal }), { subBoard: map });
  changeStandardRecord(draft, placed, { ...record, categories: [...(record?.categories ?? []), key] });
  return placed;
}

export const createStandardElement = withResult(createInOrder);
