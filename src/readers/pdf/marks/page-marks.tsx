import type { DeskNote, PageBox } from '../../../model/records/desk-state';
import './page-marks.css';

export const boxStyle = ({ x, y, w, h }: PageBox) => ({
  left: `${100 * x}%`,
  top: `${100 * y}%`,
  width: `${100 * w}%`,
  height: `${100 * h}%`,
});

/** The areas of a page from which notes were taken. Those of copied folders of the desk are there again, with the same ids. */
export function PageMarks({ notes, page }: { notes: readonly DeskNote[]; page: number }) {
  const boxes = new Map(notes.flatMap(({ id, box, sourcePage }) => (box && sourcePage === page ? [[id, box]] : [])));
  return [...boxes].map(([id, box]) => <i key={id} className="vx-page-mark" style={boxStyle(box)} />);
}
