/*
 * Keeps a note or a tool result as an element of the project and offers to undo it. Both ways pass
 * through one helper, which runs the keeping first and then offers the step that came out of it.
 */
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { fileIntoCatalogueOrder } from '../../../model/categories/catalogue-order';
import type { Draft } from '../../../model/edit/edit-root';
import type { ElementRef } from '../../../model/records/element-ref';
import type { ToolResult } from '../../../model/tool-records/tool-result';
import { type KeptResult, keepNote, keepResult } from '../../../tools';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { offerLocalUndo } from '../local-undo';
import { openPublicCategory } from '../places/catalogue';

export const saveKnowledgeNote = (map: MapHandle, text: string, body: string): KeptResult =>
  confirm(map, () => keepNote(map.host(), text, body, intoOpenCategory(map)));

export const pinToolResult = (map: MapHandle, result: ToolResult): KeptResult =>
  confirm(map, () => keepResult(map.host(), result, intoOpenCategory(map)));

/** An element that is made while a public category is open also goes into the person's order for it. */
function intoOpenCategory(map: MapHandle) {
  // Without an open public category this falsy value is returned itself, so there is no callback
  // and nothing is filed.
  const category = select(map, openPublicCategory);
  // Works on the draft it is handed instead of starting a project change of its own.
  return category && ((draft: Draft, ref: ElementRef) => void fileIntoCatalogueOrder(draft, category, [ref]));
}

function confirm(map: MapHandle, keep: () => KeptResult): KeptResult {
  // Has to run first: the undo offer needs its step.
  const kept = keep();
  offerLocalUndo(map, PUBLIC_MAP_LABELS.pinned, {}, kept.step);
  return kept;
}
