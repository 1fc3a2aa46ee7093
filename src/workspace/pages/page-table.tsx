import type { ReactNode } from 'react';
import { AtlasHome } from '../../atlas';
import type { ViewKey } from '../../model/pages/view-keys';
import { later } from '../../ui/later';
import { UploadButton } from '../intake/upload-button';
import type { Workspace, WorkspacePageProps } from '../page-props';
import { ElementsHome } from './elements-home';

interface PageRow {
  /** A whole view key, or the beginning of all keys of one kind, with its colon. */
  view: string;
  /** Pages that hold more than a few lines are loaded `later`. */
  render(props: WorkspacePageProps, workspace: Workspace, view: ViewKey): ReactNode;
  /** The one action of the page, a `.k-button`. It stands above the title. */
  action?(workspace: Workspace): ReactNode;
  /** Of pages that are loaded `later`: fetches them ahead, for the next swipe. */
  prepare?(): void;
}

const UploadsGrid = later(() => import('../intake/uploads-grid').then((module) => module.UploadsGrid));
const SearchPage = later(() => import('../search/search-page').then((module) => module.SearchPage));
const PersonalTimeline = later(() => import('../time/personal-timeline').then((module) => module.PersonalTimeline));

const uploadsPage = (kind: 'documents' | 'media'): PageRow => ({
  view: `upload-${kind}`,
  render: ({ root }, { openLayer }) => (
    <UploadsGrid root={root} kind={kind} onOpen={(ref) => openLayer({ kind: 'element', ref })} />
  ),
  action: (intake) => <UploadButton kind={kind} {...intake} />,
  prepare: UploadsGrid.prepare,
});

/** All pages there are. Whoever leads to a page asks this table first. */
const PAGES: readonly PageRow[] = [
  {
    view: 'atlas',
    render: ({ preview }, { searchAtlas, searchRequest }) => (
      <AtlasHome onSearch={searchAtlas} focus={preview ? 0 : searchRequest} />
    ),
  },
  { view: 'home', render: ({ preview }) => <ElementsHome preview={preview} /> },
  uploadsPage('documents'),
  uploadsPage('media'),
  { view: 'timeline', render: (props) => <PersonalTimeline {...props} />, prepare: PersonalTimeline.prepare },
  { view: 'search', render: (props, workspace) => <SearchPage {...props} {...workspace} /> },
];

export const pageOf = (view: ViewKey): PageRow | undefined =>
  PAGES.find((row) => (row.view.endsWith(':') ? view.startsWith(row.view) : row.view === view));

export const hasPage = (view: ViewKey): boolean => pageOf(view) !== undefined;
