import { renameBoards } from '../board/all-boards/rename-boards';
import { validateBoardTree } from '../board/validate-tree';
import type { ProjectSection } from '../graph/project-section';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';

/** Copies a project into a new, unsaved one with its own id. */
export function reidentifyGraph(graph: ProjectGraph, id: string): ProjectGraph {
  const { project } = graph;
  return validateGraph({ ...graph, id, project: project && { ...renameRoot(project, id), revision: 0 } });
}

/** Changes the id of the root board in a graph. */
export function renameRoot(project: ProjectSection, id: string): ProjectSection {
  const { canvas, links } = project;
  if (!canvas || canvas.id === id) return project;
  const idOf = (boardId: string) => (boardId === canvas.id ? id : boardId);
  const renamed = Object.entries(links).map(([key, link]) => [key, { ...link, board: idOf(link.board) }]);
  return { ...project, canvas: renameBoards(validateBoardTree(canvas), idOf), links: Object.fromEntries(renamed) };
}
