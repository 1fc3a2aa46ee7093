import { refuse } from '../../../base/refuse';
import { cutText } from '../../../base/text';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { fileIntoCatalogueOrder } from '../../../model/categories/catalogue-order';
import { type Draft, withResult } from '../../../model/edit/edit-root';
import type { ElementRef } from '../../../model/records/element-ref';
import { createInOrder } from '../../../model/standard-orders/standard-elements';
import type { ToolResult } from '../../../model/tool-records/tool-result';
import { putToolResult } from '../../../model/tool-records/write-tool-result';
import type { KeptResult } from '../../../tools';
import { changeProject } from '../../../ui/change-project';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { offerLocalUndo } from '../local-undo';
import { openPublicCategory } from '../places/catalogue';

/** Keeps a text that a tool has put together as an element of the person's knowledge. Throws when it isn't written. */
export const saveKnowledgeNote = (map: MapHandle, text: string, body: string): KeptResult =>
  write(map, (draft) => createInOrder(draft, 'knowledge', { text: cutText(text, 120), body }));

/** Keeps the result of a tool as an element. Throws when it isn't written. */
export const pinToolResult = (map: MapHandle, result: ToolResult): KeptResult =>
  write(map, (draft) => putToolResult(draft, result));

/** An element that is made while a public category is open also goes into the person's order for it. */
function write(map: MapHandle, create: (draft: Draft) => ElementRef): KeptResult {
  const category = select(map, openPublicCategory);
  const createAndFile = withResult((draft: Draft): ElementRef => {
    const ref = create(draft);
    if (category) fileIntoCatalogueOrder(draft, category, [ref]);
    return ref;
  });
  const host = map.host();
  const before = host.getRoot();
  let stored = Promise.resolve();
  const onSaving = (saving: Promise<void>) => {
    stored = saving;
  };
  const written = changeProject(host, createAndFile, { onSaving });
  if (!written || host.getRoot() === before) return refuse('tool-not-written');
  offerLocalUndo(map, PUBLIC_MAP_LABELS.pinned, {}, true);
  return { ...written.ref, stored };
}
