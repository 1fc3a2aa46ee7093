import type { BoardDocument } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import { useLocale } from '../../shell/language/locale';

interface ElementOptionsProps {
  board: BoardDocument;
  /** The id of an element that can't be chosen. */
  except?: string;
}

/** The elements of a board as options of a `select`. The newest come first, since a board may have hundreds. */
export function ElementOptions({ board, except }: ElementOptionsProps) {
  const { locale } = useLocale();
  return board.nodes
    .filter(({ id }) => id !== except)
    .toReversed()
    .map((node) => (
      <option key={node.id} value={node.id}>
        {shownName(node, board, locale)}
      </option>
    ));
}
