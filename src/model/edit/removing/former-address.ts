import { patched } from '../../../base/patched';
import { cutText } from '../../../base/text';
import { type ElementRef, sameElementRef } from '../../records/element-ref';
import type { Draft } from '../edit-root';

/**
 * Records repeat the address of an element as the place from which it comes, and from which comes what was made of it. Before
 * the person changes or removes the address, it goes from there.
 */
export function forgetAddress(draft: Draft, ref: ElementRef, next: string): void {
  const former = draft.find(ref)?.node.url;
  if (!former || next === former) return;
  // `describeElement` cuts the origin.
  const forms: readonly unknown[] = [former, cutText(former, 500)];
  const without = (text: string | undefined) => (forms.includes(text) ? undefined : text);
  for (const holder of [ref, ...draft.records.find(({ element }) => sameElementRef(element?.sourceRef, ref))]) {
    const record = draft.records.get(holder);
    if (!record?.element) continue;
    const { sourceURI, originSource } = record.element;
    const element = patched(record.element, { sourceURI: without(sourceURI), originSource: without(originSource) });
    if (element !== record.element) draft.records.set(holder, { ...record, element });
  }
}
