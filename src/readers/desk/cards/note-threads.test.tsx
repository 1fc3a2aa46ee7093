/*
 * Checks that a thread needs a book that is shown: of three notes, one on a shown book, one on an
 * archived book and one without a book, only the first gets a line.
 */
import { expect, test } from 'vitest';
import { elementKey } from '../../../model/records/element-ref';
import { show } from '../../../testing/show';
import { NoteThreads } from './note-threads';

test('a note hangs on its book only while that lies on the desk', () => {
  const keyOf = (nodeId: string) => elementKey({ boardId: 'home', nodeId });
  const [shown, archived] = [keyOf('shown'), keyOf('archived')];
  const card = { x: 0, y: 0, size: 144, page: 1, open: false };
  const books = { [shown]: card, [archived]: card };
  const notes = [shown, archived, undefined].map((book, index) => ({ ...card, id: `${index}`, text: '', book }));
  show(<NoteThreads {...{ books, notes }} shown={[shown]} />);
  expect(document.querySelectorAll('.threads line')).toHaveLength(1);
});
