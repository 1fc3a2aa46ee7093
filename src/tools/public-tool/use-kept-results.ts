import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/language/locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import type { ProjectAccess } from '../../ui/project-access';
import { keepNote, keepResult } from './keep-result';
import type { PublicToolProps } from './public-tool';
import type { KeptResult } from './tool-project';

/** Keeps what a tool makes in the project, with a way back. */
export function useKeptResults(project: ProjectAccess): Required<Pick<PublicToolProps, 'onCollect' | 'onCreate'>> {
  const { p } = useLocale();
  const confirm = (kept: KeptResult): KeptResult => {
    offerUndo(p(PUBLIC_MAP_LABELS.pinned), kept.step);
    return kept;
  };
  return {
    onCollect: (text, body) => confirm(keepNote(project, text, body)),
    onCreate: (result) => confirm(keepResult(project, result)),
  };
}
