import { readFileSync } from 'node:fs';
import { generateId } from '../../../src/base/ids';
import { pictureTypeOf } from '../../../src/model/files/file-signature';
import type {
  LinePublication,
  PublishedBlock,
  PublishedFolder,
  PublishedMaterial,
} from '../../../src/model/lines/published-line';
import type { Run } from '../database/statements';
import { EMPTY_DRAFT, insertFile, type NewFile } from '../line-rows';
import { NOBODYS_PASSWORD } from '../passwords';
import { SAMPLE_LINES, type SampleFile, type SampleFolder, type SampleLine } from './sample-lines';
import { SAMPLE_PREFIX } from './sample-name';

const DAY = 86_400_000;

/**
 * Adds lines of people who don't exist, so that there is something to read. Only written once, into the tables as they
 * were before later migrations.
 */
export function writeSampleLines(run: Run): void {
  for (const [index, line] of SAMPLE_LINES.entries()) {
    const account = generateId();
    const fields = 'INSERT INTO account (id, email, password, name) VALUES (?, ?, ?, ?)';
    run(fields, account, `sample ${account}`, NOBODYS_PASSWORD, SAMPLE_PREFIX + line.author);
    // One line a day, the newest yesterday.
    writeLine(run, account, line, Date.now() - (SAMPLE_LINES.length - index) * DAY);
  }
}

function writeLine(run: Run, account: string, sample: SampleLine, lastTime: number): void {
  const { title, color = '', font = '', foldersTitle, publications = [[sample.blocks.length, '']] } = sample;
  const files: NewFile[] = [];
  const materials: PublishedMaterial[] = [];
  const folders: PublishedFolder[] = [];

  const addFile = ([path, name]: SampleFile): string => {
    const file = readPublicFile(path, name);
    files.push(file);
    return file.id;
  };
  const addMaterials = (given: readonly SampleFile[] = [], folderId?: string): string[] =>
    given.map((file) => {
      const [, name, description] = file;
      const id = generateId();
      materials.push({ id, title: name, description, assetId: addFile(file), folderId });
      return id;
    });
  const addFolder = ({ title: name, files: inside, folders: below = [] }: SampleFolder, parentId?: string): void => {
    const id = generateId();
    folders.push({ id, title: name, parentId });
    addMaterials(inside, id);
    for (const folder of below) addFolder(folder, id);
  };

  const coverId = addFile([sample.cover, title]);
  const blocks = sample.blocks.map(({ kind = 'text', files: shown, ...block }): PublishedBlock => {
    // Running text is hard to read when it's centred, as it would be without an alignment.
    const align = kind === 'text' ? 'left' : undefined;
    return { align, ...block, id: generateId(), kind, materialIds: addMaterials(shown) };
  });
  for (const folder of sample.folders ?? []) addFolder(folder);

  const draft = {
    ...EMPTY_DRAFT,
    title,
    coverId,
    atlasColor: color,
    atlasFont: font,
    foldersTitle,
    materials,
    folders,
  };
  let shown = 0;
  const timeline = publications.map(([count, summary], index): LinePublication => {
    const blockIds = blocks.slice(shown, shown + count).map(({ id }) => id);
    shown += count;
    const time = lastTime - (publications.length - 1 - index) * 9 * DAY;
    return { id: generateId(), revision: index + 1, publishedAt: new Date(time).toISOString(), summary, blockIds };
  });
  const newest = timeline.at(-1)!;
  run(
    'INSERT INTO line (id, draft, revision, published, timeline) VALUES (?, ?, ?, ?, ?)',
    account,
    JSON.stringify({ ...draft, line: blocks }),
    newest.revision,
    newest.publishedAt,
    JSON.stringify(timeline.reverse()),
  );
  for (const file of files) insertFile(run, account, file);
}

function readPublicFile(path: string, name: string): NewFile {
  const content = readFileSync(new URL(`../../../public/${path}`, import.meta.url));
  return { id: generateId(), name, type: pictureTypeOf(content) ?? 'application/pdf', content };
}
