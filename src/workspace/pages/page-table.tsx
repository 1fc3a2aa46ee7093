import type { ReactNode } from 'react';
import { AtlasHome } from '../../atlas';
import type { ViewKey } from '../../model/workspace/view-keys';
import type { Workspace, WorkspacePageProps } from '../page-props';

interface PageRow {
  /** A whole view key, or the beginning of all keys of one kind, with its colon. */
  view: string;
  /** Pages that hold more than a few lines are loaded `later`. */
  render(props: WorkspacePageProps, workspace: Workspace, view: ViewKey): ReactNode;
  /** The one action of the page, a `.k-button`. It stands above the title. */
  action?(workspace: Workspace): ReactNode;
}

/** All pages there are. Whoever leads to a page asks this table first. */
const PAGES: readonly PageRow[] = [
  {
    view: 'atlas',
    render: ({ preview }, { searchAtlas, searchRequest }) => (
      <AtlasHome onSearch={searchAtlas} focus={preview ? 0 : searchRequest} />
    ),
  },
  { view: 'home', render: () => null },
];

export const pageOf = (view: ViewKey): PageRow | undefined =>
  PAGES.find((row) => (row.view.endsWith(':') ? view.startsWith(row.view) : row.view === view));

export const hasPage = (view: ViewKey): boolean => pageOf(view) !== undefined;
