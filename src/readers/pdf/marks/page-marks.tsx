import type { DeskNote, PageBox } from '../../../model/records/desk-state';
import './page-marks.css';

export const boxStyle = ({ x, y, w, h }: PageBox) => ({
  left: `${100 * x}%`,
  top: `${100 * y}%`,
  width: `${100 * w}%`,
  height: `${100 * h}%`,
});

/** The areas of a page from which notes were taken. */
export const PageMarks = ({ notes, page }: { notes: readonly DeskNote[]; page: number }) =>
  notes
    .filter((note) => note.box && note.sourcePage === page)
    .map(({ id, box }) => <i key={id} className="mark" style={boxStyle(box!)} />);
