import { useEffect, useEffectEvent } from 'react';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { homepageKey } from '../../shell/workspace-records';
import { changeProject, noStep } from '../../ui/change-project';
import { pageHistory } from '../../ui/overlay/history';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { whenIdle } from '../../ui/when-idle';
import { frontPageEntry } from './opening-view';
import type { WorkspaceStore } from './workspace-store';

/** After so many milliseconds the first picture is complete, even if the page hasn't been idle. */
const FIRST_PICTURE = 1000;

type Project = Pick<TilesViewProps, 'rootBoard' | 'getRoot' | 'onDocumentChange' | 'isLoading' | 'interactive'>;

/** The front page was folded into the person's elements, and becomes one of them. */
const cameFromFrontPage = (): boolean => frontPageEntry(new URL(pageHistory.current().url).searchParams) === 'elements';

/** Adds the maker's site to a new project, once, and whenever the person comes from its front page. */
export function useHomepage(props: Project, { replaceView }: WorkspaceStore): void {
  const { rootBoard, isLoading, interactive, ...project } = props;
  const key = homepageKey(rootBoard.id);
  const add = useEffectEvent(async () => {
    const { ensureHomepageElement, installHomepageElement } = await import(
      '../../model/catalogue-import/homepage-element'
    );
    let stored: Promise<void> | undefined;
    const options = {
      undoKey: noStep(),
      onSaving(promise: Promise<void>) {
        stored = promise;
      },
    };
    if (cameFromFrontPage()) {
      const installed = changeProject(project, installHomepageElement, options);
      replaceView('elements', installed?.ref);
    } else {
      changeProject(project, ensureHomepageElement, options);
    }
    if (!stored) return;
    // Only remembered when it is saved, or a failed save would lose it for good.
    await stored;
    writeStoredText(key, '1');
  });
  useEffect(() => {
    const isArriving = cameFromFrontPage();
    if (isLoading || !interactive || (readStoredText(key) && !isArriving)) return;
    return whenIdle(() => void add().catch(() => {}), isArriving ? 0 : FIRST_PICTURE);
  }, [isLoading, interactive, key]);
}
