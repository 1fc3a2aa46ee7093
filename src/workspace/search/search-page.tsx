import type { Workspace, WorkspacePageProps } from '../page-props';
export function SearchPage(_: WorkspacePageProps & Workspace) {
  return null;
}
