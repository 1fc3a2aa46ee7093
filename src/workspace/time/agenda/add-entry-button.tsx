import { useLocale } from '../../../shell/locale';
import { IconButton } from '../../../ui/icons/icon';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import { type AgendaDraft, agendaKey } from './agenda-draft';
import { AGENDA_LABELS } from './agenda-texts';

/** A button in the title bar that opens the form for a new entry. */
export function AddEntryButton({ rootId }: { rootId: string }) {
  const { p } = useLocale();
  const { active, open } = useOverlayStack<AgendaDraft>(agendaKey(rootId));
  return (
    <IconButton
      name="plus"
      className="main"
      label={p(AGENDA_LABELS.add)}
      aria-expanded={active !== undefined}
      onClick={() => open({})}
    />
  );
}
