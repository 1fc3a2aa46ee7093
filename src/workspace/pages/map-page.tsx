import { memo, useLayoutEffect, useRef } from 'react';
import type { ViewKey } from '../../model/pages/view-keys';
import type { StagePage } from '../motion/page-stage';
import type { Workspace, WorkspacePageProps } from '../page-props';
import { pageOf } from './page-table';

/** A page among those that can be seen at once. */
export interface MapPlace extends StagePage {
  view: ViewKey;
}

interface MapPageProps {
  view: ViewKey;
  page: WorkspacePageProps;
  workspace: Workspace;
  /** How far each page was scrolled when one left it. */
  offsets: Map<ViewKey, number>;
}

/** One page in its place, scrolled to where one left it. */
export const MapPage = memo(function MapPage({ view, page, workspace, offsets }: MapPageProps) {
  const place = useRef<HTMLDivElement>(null);
  const { preview } = page;

  useLayoutEffect(() => {
    const scroller = place.current!;
    // Even a zero would make the browser lay out the whole page at once.
    const offset = offsets.get(view);
    if (offset) scroller.scrollTop = offset;
    if (preview) return;
    return () => void offsets.set(view, scroller.scrollTop);
  }, [view, preview, offsets]);

  return (
    <div ref={place} className="korvo-map-page" data-map={view} tabIndex={preview ? undefined : -1}>
      {pageOf(view)?.render(page, workspace, view)}
    </div>
  );
});
