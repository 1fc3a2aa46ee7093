import { ownValue } from '../../../base/lookup';
import { PRODUCER_ITEM_LOCATOR } from '../../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../../board/types';
import { type ElementKey, type ElementRef, elementKey } from '../../records/element-ref';
import { functionalWorkspaceOf } from '../../records/functional-workspace';
import { patchMainmap } from '../../records/map/mainmap-document';

/** Removes deleted outputs from the line of their tool, which would otherwise recreate them when the project opens. */
export function withdrawItems(root: BoardDocument, removed: readonly ElementRef[]): BoardDocument {
  const workspace = functionalWorkspaceOf(root);
  const withdrawn = new Map<ElementKey, Set<string>>();
  for (const ref of removed) {
    const { sourceLocator = '', relations = [] } = ownValue(workspace.records, elementKey(ref))?.element ?? {};
    if (!sourceLocator.startsWith(PRODUCER_ITEM_LOCATOR)) continue;
    for (const { type, target } of relations) {
      if (type !== 'part-of' || !target) continue;
      const tool = elementKey(target);
      withdrawn.set(tool, (withdrawn.get(tool) ?? new Set()).add(sourceLocator.slice(PRODUCER_ITEM_LOCATOR.length)));
    }
  }
  const changed = [...withdrawn].flatMap(([tool, ids]) => {
    const record = ownValue(workspace.records, tool);
    const line = record?.productLine;
    const items = line?.items.filter(({ id }) => !ids.has(id));
    return line && items!.length < line.items.length
      ? [[tool, { ...record, productLine: { ...line, items: items! } }] as const]
      : [];
  });
  if (changed.length === 0) return root;
  const records = { ...workspace.records, ...Object.fromEntries(changed) };
  return { ...root, mainmap: patchMainmap(root.mainmap, { functionalWorkspace: { ...workspace, records } }) };
}
