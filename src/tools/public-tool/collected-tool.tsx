import type { PublicToolAction } from '../../content/projects/public-tools';
import type { BoardDocument } from '../../model/board/types';
import type { ProjectAccess } from '../../ui/project-access';
import { PublicTool } from './public-tool';
import { useKeptResults } from './use-kept-results';

interface CollectedToolProps {
  action: PublicToolAction;
  root: BoardDocument;
  project: ProjectAccess;
}

/** A tool of the workshop that the person has put into their order. */
export const CollectedTool = ({ action, root, project }: CollectedToolProps) => (
  <PublicTool {...{ action, root }} {...useKeptResults(project)} />
);
