import { isPlainObject } from '../../../base/json';
import { type ElementRef, validateElementRef } from '../../../model/records/element-ref';

/** Overlays within an open folder: another folder, a member's menu, or the form for its name. */
type FolderLevel = { kind: 'folder' | 'options'; ref: ElementRef } | { kind: 'rename' };

/** Validates an overlay from the history: its element may be gone, or the value may be invalid. */
export function readFolderLevel(value: unknown, isThere: (ref: ElementRef) => boolean): FolderLevel | undefined {
  if (!isPlainObject(value)) return undefined;
  const { kind } = value;
  if (kind === 'rename') return { kind };
  if (kind !== 'folder' && kind !== 'options') return undefined;
  try {
    const ref = validateElementRef(value.ref);
    return isThere(ref) ? { kind, ref } : undefined;
  } catch {
    return undefined;
  }
}
