import { isPlainObject } from '../../../base/json';
import { type ElementRef, validateElementRef } from '../../../model/records/element-ref';

/** What can be open in an unfolded folder: another folder, what one can do with a member, the form for its name. */
export type FolderLevel = { kind: 'folder' | 'options'; ref: ElementRef } | { kind: 'rename' };

/** The history may know a folder or member that has gone since, or hold something that isn't ours. */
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
