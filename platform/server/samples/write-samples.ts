import { readFileSync } from 'node:fs';
import { generateId } from '../../../src/base/ids';
import { createBoard, createNode } from '../../../src/model/board/create';
import type { BoardAsset, BoardDocument } from '../../../src/model/board/types';
import { pictureTypeOf } from '../../../src/model/files/file-signature';
import type { Run } from '../database/statements';
import { NOBODYS_PASSWORD } from '../passwords';
import { buildPost, insertPost } from '../posts';
import { SAMPLE_PREFIX } from './sample-name';
import { SAMPLE_AUTHORS, SAMPLE_POSTS, SAMPLE_REPLIES, type SamplePost } from './sample-posts';

const COLUMN = 280;

/** Fills a new database with posts and replies, so that a person without company sees what others could write. */
export function writeSamples(run: Run): void {
  const authors = SAMPLE_AUTHORS.map((name) => ({ id: generateId(), name: SAMPLE_PREFIX + name }));
  for (const { id, name } of authors) {
    const fields = 'INSERT INTO account (id, email, password, name) VALUES (?, ?, ?, ?)';
    // Neither an address nor a password with which somebody could sign in.
    run(fields, id, `sample ${id}`, NOBODYS_PASSWORD, name);
  }
  for (const post of SAMPLE_POSTS) {
    const { id, name } = authors[post.author]!;
    insertPost(run, id, buildPost(post.title, 'de', boardOf(post), name));
  }
  for (const { element, author, body } of SAMPLE_REPLIES) {
    const fields = 'INSERT INTO reply (id, element, author, body) VALUES (?, ?, ?, ?)';
    run(fields, generateId(), element, authors[author]!.id, body);
  }
}

function boardOf({ title, picture, elements }: SamplePost): BoardDocument {
  const file = picture ? readPicture(picture) : undefined;
  const nodes = elements.map(([text, body], index) => {
    const assetId = (index === 0 && file?.id) || '';
    return createNode(assetId ? 'image' : 'note', index * COLUMN, 0, { text, body, assetId });
  });
  return { ...createBoard(title), nodes, assets: file ? { [file.id]: file } : {} };
}

function readPicture(path: string): BoardAsset {
  const bytes = readFileSync(new URL(`../../../public/${path}`, import.meta.url));
  const mime = pictureTypeOf(bytes)!;
  return { id: 'picture', name: path, mime, src: `data:${mime};base64,${bytes.toString('base64')}` };
}
