import { filesNamedFor } from '../../../src/model/board/all-boards/clean-board';
import { mapBoards } from '../../../src/model/board/all-boards/map-boards';
import { withNamedFiles } from '../../../src/model/packages/export-package';
import type { ElementPackageFile } from '../../../src/model/packages/package-file';
import { changeAsset, withoutDetails } from '../media/publishable';
import type { Run, Select } from './statements';

/** Texts that may hold halves of emojis, which no browser sends back and no file name can contain. */
const TEXTS = [
  ['post', 'entry'],
  ['post', 'map'],
  ['line_content', 'draft'],
  ['line_content', 'timeline'],
  ['work', 'package'],
] as const;

/** Cleans what older servers have published as they got it, so that it tells no more than what is published today. */
export function cleanPublished(run: Run, select: Select): void {
  for (const table of ['media', 'line_file']) {
    for (const { id } of select<{ id: string }>(`SELECT id FROM ${table}`)) {
      const [file] = select<{ content: ArrayBuffer }>(`SELECT content FROM ${table} WHERE id = ?`, id);
      const content = Buffer.from(file!.content);
      const clean = withoutDetails(content);
      if (!content.equals(clean)) run(`UPDATE ${table} SET content = ? WHERE id = ?`, clean, id);
    }
  }
  for (const { id } of select<{ id: string }>('SELECT id FROM work')) {
    const [work] = select<{ package: string }>('SELECT package FROM work WHERE id = ?', id);
    const whole: ElementPackageFile = JSON.parse(work!.package);
    const clean = withNamedFiles({ ...whole, assets: whole.assets.map((asset) => changeAsset(asset, withoutDetails)) });
    run('UPDATE work SET package = ? WHERE id = ?', JSON.stringify(clean), id);
  }
  for (const { id, map } of select<{ id: string; map: string }>(`SELECT id, map FROM post WHERE map LIKE '%"src"%'`)) {
    const clean = mapBoards(JSON.parse(map), (board) => ({
      ...board,
      assets: filesNamedFor(board.nodes, Object.values(board.assets)),
    }));
    run('UPDATE post SET map = ? WHERE id = ?', JSON.stringify(clean), id);
  }
  for (const [table, column] of TEXTS) {
    const damaged = `SELECT rowid AS row, ${column} AS text FROM ${table} WHERE ${column} LIKE '%\\ud%'`;
    for (const { row, text } of select<{ row: number; text: string }>(damaged)) {
      const clean = JSON.parse(text, (_, value) => (typeof value === 'string' ? value.toWellFormed() : value));
      run(`UPDATE ${table} SET ${column} = ? WHERE rowid = ?`, JSON.stringify(clean), row);
    }
  }
}
