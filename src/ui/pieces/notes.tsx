import { joinLines } from '../../base/text';

/** The second line of a row. Each note is isolated, so that names in another script don't reorder the line. */
export const Notes = ({ notes }: { notes: readonly string[] }) =>
  notes.map((note, at) => (
    <span key={at}>
      {at > 0 && ' · '}
      <bdi>{joinLines(note)}</bdi>
    </span>
  ));
