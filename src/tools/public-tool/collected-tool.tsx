import type { ToolAction } from '../../content/projects/public-tools';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import type { BoardDocument } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import type { ProjectAccessWithUndo } from '../../ui/project-access';
import { keepNote, keepResult } from './keep-result';
import { PublicTool } from './public-tool';
import type { KeptResult } from './tool-project';

interface CollectedToolProps {
  action: ToolAction;
  root: BoardDocument;
  project: ProjectAccessWithUndo;
}

/** A tool of the workshop that the person has put into their order. */
export function CollectedTool({ action, root, project }: CollectedToolProps) {
  const { p } = useLocale();
  const confirm = (kept: KeptResult): KeptResult => {
    offerUndo(p(PUBLIC_MAP_LABELS.pinned), project.onUndo);
    return kept;
  };
  return (
    <PublicTool
      {...{ action, root }}
      onCollect={(text, body) => confirm(keepNote(project, text, body))}
      onCreate={(result) => confirm(keepResult(project, result))}
    />
  );
}
