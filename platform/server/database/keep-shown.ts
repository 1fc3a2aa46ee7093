import type { BoardDocument } from '../../../src/model/board/types';
import { shownElements } from '../../../src/model/lines/shown-elements';
import type { Run, Select } from './statements';

/** Keeps of published maps what their pages show: older servers have stored the whole board, with tags and dates. */
export function keepShown(run: Run, select: Select): void {
  for (const { id } of select<{ id: string }>('SELECT id FROM post')) {
    const [post] = select<{ map: string }>('SELECT map FROM post WHERE id = ?', id);
    const map: BoardDocument | readonly unknown[] = JSON.parse(post!.map);
    // Samples are written by the present server.
    if (!('nodes' in map)) continue;
    const text = JSON.stringify(shownElements(map));
    run('UPDATE post SET map = ? WHERE id = ?', text, id);
    run("DELETE FROM media WHERE post = ? AND instr(?, '/api/media/' || id) = 0", id, text);
  }
}
