import type { BoardDocument, BoardNode } from '../../model/board/types';
import type { ProjectAccess } from '../../ui/project-access';
import { useKeptResults } from '../public-tool/use-kept-results';
import { WorkPassCard } from './work-pass-card';

interface CollectedPassProps {
  node: BoardNode;
  root: BoardDocument;
  project: ProjectAccess;
}

/** The pass of a work of art among the person's elements, which can be edited in its place. */
export const CollectedPass = ({ node, root, project }: CollectedPassProps) => (
  <WorkPassCard {...{ node, root }} onCreate={useKeptResults(project).onCreate} />
);
