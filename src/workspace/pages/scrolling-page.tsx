import { memo, useLayoutEffect, useRef } from 'react';
import { SKIP_LABEL } from '../../content/texts/workspace-labels';
import type { ViewKey } from '../../model/pages/view-keys';
import { useLocale } from '../../shell/language/locale';
import { followScroll, scrollWhenLong } from '../../ui/motion/use-stored-scroll';
import type { StagePage } from '../motion/page-stage';
import type { Workspace, WorkspacePageProps } from '../page-props';
import type { PageOffsets } from './page-offsets';
import { pageOf } from './page-table';
import { PAGE_TITLE_ID } from './title-bar';

/** One of the pages that may be visible at the same time. */
export interface ShownPage extends StagePage {
  view: ViewKey;
}

interface ScrollingPageProps {
  view: ViewKey;
  page: WorkspacePageProps;
  workspace: Workspace;
  offsets: PageOffsets;
  /** What the project adds to the page would push away what is in sight. */
  isLoading: boolean;
}

/** What one can do on a page stands in the bars behind its content, which may be a long list. */
function focusAction(): void {
  const bars = document.querySelector('.korvo-functional > .k-bars');
  (bars?.querySelector<HTMLElement>('button.main') ?? bars?.querySelector('button'))?.focus();
}

/** A page at its last scroll position. */
export const ScrollingPage = memo(function ScrollingPage({
  view,
  page,
  workspace,
  offsets,
  isLoading,
}: ScrollingPageProps) {
  const place = useRef<HTMLDivElement>(null);
  const { preview } = page;
  const { p } = useLocale();
  const { render, action, tool } = pageOf(view) ?? {};
  // Another search begins at its top.
  const left = view === 'search' ? `${view} ${workspace.query}` : view;
  const shown = useRef(left);

  useLayoutEffect(() => {
    if (isLoading) return;
    const scroller = place.current!;
    const offset = offsets.get(left);
    // Setting even a zero would force a layout of the whole page, so only for another search on the same page.
    if (shown.current !== left) scroller.scrollTop = 0;
    shown.current = left;
    if (preview) {
      if (offset) scroller.scrollTop = offset;
      return;
    }
    const arrival = offset ? scrollWhenLong(scroller, offset) : undefined;
    const unfollow = followScroll(scroller, (top) => {
      // On its way, the page is only as long as what has loaded.
      if (!arrival || arrival.signal.aborted) offsets.set(left, top);
    });
    return () => {
      unfollow();
      arrival?.abort();
    };
  }, [left, preview, offsets, isLoading]);

  return (
    <section
      ref={place}
      className="korvo-map-page"
      aria-labelledby={preview ? undefined : PAGE_TITLE_ID}
      data-map={view}
      tabIndex={preview ? undefined : -1}
    >
      {(action || tool) && !preview && (
        <button type="button" className="k-button main k-skip" onClick={focusAction}>
          {p(SKIP_LABEL)}
        </button>
      )}
      {render?.(page, workspace, view)}
    </section>
  );
});
