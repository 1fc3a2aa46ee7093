import type { ElementPackageFile } from '../../src/model/packages/package-file';
import type { Run, Select } from './database/statements';
import { shownTypeOf } from './media/publishable';

/** What the page of a work needs of it. */
export type WorkPage = Pick<ElementPackageFile, 'root' | 'items'>;

/** Stores the texts and pictures of a work apart from its package, which may be long. */
export function insertWorkPage(run: Run, id: string, { root, items, assets }: ElementPackageFile): void {
  const page: WorkPage = { root, items };
  const title = items.find((item) => item.id === root)?.title ?? '';
  run('INSERT INTO work_page (work, title, page) VALUES (?, ?, ?)', id, title, JSON.stringify(page));
  for (const asset of assets) {
    const content = Buffer.from(asset.src.slice(asset.src.indexOf(',') + 1), 'base64');
    const type = shownTypeOf(content);
    if (type)
      run('INSERT INTO work_picture (work, id, type, content) VALUES (?, ?, ?, ?)', id, asset.id, type, content);
  }
}

/** Gives the works of older servers what `insertWorkPage` gives to new ones. */
export function separateWorkPages(run: Run, select: Select): void {
  run(`CREATE TABLE work_page (
    work TEXT PRIMARY KEY REFERENCES work (id) ON DELETE CASCADE,
    title TEXT NOT NULL,
    page TEXT NOT NULL
  ) STRICT`);
  run(`CREATE TABLE work_picture (
    work TEXT NOT NULL REFERENCES work (id) ON DELETE CASCADE,
    id TEXT NOT NULL,
    type TEXT NOT NULL,
    content BLOB NOT NULL,
    PRIMARY KEY (work, id)
  ) STRICT`);
  for (const { id } of select<{ id: string }>('SELECT id FROM work')) {
    const [work] = select<{ package: string }>('SELECT package FROM work WHERE id = ?', id);
    insertWorkPage(run, id, JSON.parse(work!.package));
  }
}
