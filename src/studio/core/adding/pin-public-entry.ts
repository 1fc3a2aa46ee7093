import { refuse } from '../../../base/refuse';
import { importPublicMapEntry } from '../../../model/catalogue-import/copy-public-entry';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import { loadPicture } from '../../../shell/files/load-picture';
import type { Studio } from '../studio';

/** Copies a public entry into the open project. Throws "media" for missing pictures, "conflict" after other changes. */
export async function pinPublicEntry({ store, host }: Studio, entry: CatalogueEntry): Promise<void> {
  const before = store.getRoot();
  const root = await importPublicMapEntry(before, entry, loadPicture);
  if (store.getRoot() !== before) refuse('conflict');
  if (root !== before && host.onDocumentChange(root) === false) refuse('invalid');
}
