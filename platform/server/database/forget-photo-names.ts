import type { PublishedLineDraft } from '../../../src/model/lines/published-line';
import type { Run, Select } from './statements';

/**
 * Removes the names that people's photos have on their devices: older servers have published them as titles. The samples
 * keep theirs, which were written for their readers.
 */
export function forgetPhotoNames(run: Run, select: Select): void {
  const own = "SELECT line FROM line_content JOIN account ON id = line WHERE email NOT LIKE 'sample %'";
  for (const { line } of select<{ line: string }>(own)) {
    const [row] = select<{ draft: string }>('SELECT draft FROM line_content WHERE line = ?', line);
    const pictures = select<{ id: string }>("SELECT id FROM line_file WHERE line = ? AND type LIKE 'image/%'", line);
    const ids = new Set(pictures.map(({ id }) => id));
    const draft: PublishedLineDraft = JSON.parse(row!.draft);
    const materials = draft.materials.map((one) => (ids.has(one.assetId) ? { ...one, title: '' } : one));
    run('UPDATE line_content SET draft = ? WHERE line = ?', JSON.stringify({ ...draft, materials }), line);
  }
}
