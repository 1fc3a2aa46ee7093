import { ADD_ENTRY_LABEL } from '../../../content/texts/workspace-labels';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import { type AgendaDraft, agendaKey } from './agenda-draft';

/** A button in the title bar that opens the form for a new entry. */
export function AddEntryButton({ rootId }: { rootId: string }) {
  const { p } = useLocale();
  const { active, open } = useOverlayStack<AgendaDraft>(agendaKey(rootId));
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
