import { expect, test } from 'vitest';
import { defaultBookSlot } from '../../../model/desk/desk-layout';
import { show } from '../../../testing/show';
import { PageMarks } from './page-marks';

test('a place is marked once, also when the folder with its note was copied', () => {
  const note = { ...defaultBookSlot(0), text: '', sourcePage: 2, box: { x: 0, y: 0, w: 0.5, h: 0.1 } };
  const notes = ['a', 'b', 'a'].map((id) => ({ ...note, id }));
  show(<PageMarks notes={[...notes, { ...note, id: 'c', sourcePage: 3 }]} page={2} />);
  expect(document.querySelectorAll('.vx-page-mark')).toHaveLength(2);
});

test('their styles concern nothing else, such as the mark of the time to which one drags something', () => {
  const { place } = show(<div className="mark" />);
  expect(getComputedStyle(place.firstElementChild!).mixBlendMode).toBe('normal');
});
