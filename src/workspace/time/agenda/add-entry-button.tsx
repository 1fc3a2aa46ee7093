import { ADD_ENTRY_LABEL } from '../../../content/texts/workspace-labels';
import type { BoardDocument } from '../../../model/board/types';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import { type AgendaDraft, agendaKey } from './agenda-draft';

/** A button in the title bar that opens the form for a new entry. */
export function AddEntryButton({ root }: { root: BoardDocument }) {
  const { p } = useLocale();
  const { active, open } = useOverlayStack<AgendaDraft>(root, agendaKey(root.id));
  return (
    <IconButton
      name="plus"
      className="main"
      label={p(ADD_ENTRY_LABEL)}
      aria-expanded={active !== undefined}
      onClick={() => open({})}
    />
  );
}
