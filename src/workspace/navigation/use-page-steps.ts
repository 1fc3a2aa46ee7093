import { type RefObject, useRef } from 'react';
import { ownValue } from '../../base/lookup';
import { PLANE_ROOT_PAGES } from '../../content/vocabulary/planes';
import type { ViewKey } from '../../model/pages/view-keys';
import type { ElementRef } from '../../model/records/element-ref';
import type { Stage } from '../motion/page-stage';
import { revealTransition, type SlideNeighbour, slideTransition } from '../motion/slide-engine';
import type { Work } from '../pages/list-works';
import type { ShownPage } from '../pages/scrolling-page';
import { type Axis, isWorkPage, locateView, quickTarget, type Step } from './plane-grid';
import type { WorkspaceStore } from './workspace-store';

interface PageStepsOptions {
  store: WorkspaceStore;
  /** Contains only the pages. */
  surface: RefObject<HTMLElement | null>;
  motion: boolean;
  /** Empty if no page shows them. */
  works: readonly Work[];
  work: Work | undefined;
  placeOf(view: ViewKey): ShownPage;
}

interface Target {
  view: ViewKey;
  /** The work, on a page for a single work. */
  entry?: ElementRef;
}

/** Changes pages with the fitting animation. */
export function usePageSteps({ store, surface, motion, works, work, placeOf }: PageStepsOptions) {
  const stage = useRef<Stage<ShownPage>>(null);
  const turnTo =
    ({ view, entry }: Target) =>
    () =>
      stage.current!.turn(() => store.goToView(view, entry));

  function targetAt(axis: Axis, step: Step): Target | undefined {
    const { view } = store.getState();
    if (isWorkPage(view) && axis === 'X') {
      const next = work && works[works.indexOf(work) + step];
      if (next) return { view, entry: next.ref };
      // Before the first element lie all of them; a table has none beside the last ones.
      if (view === 'work-table') return undefined;
    }
    const next = store.next(axis, step);
    if (next && isWorkPage(next)) return work && { view: next, entry: work.ref };
    return next && { view: next };
  }

  /** Fades in above its home instead of sliding. */
  const isRevealed = (axis: Axis, target: ViewKey) =>
    axis === 'X' && ownValue(PLANE_ROOT_PAGES, store.getState().view) === target;

  const slideTo = (target: Target, axis: Axis, step: Step) =>
    slideTransition(surface.current!, turnTo(target), axis, step, motion);

  return {
    stage,

    slideToPlane(row: number): void {
      const { view } = store.getState();
      slideTo({ view: quickTarget(view, row) }, 'Y', row < locateView(view).row ? 1 : -1);
    },

    neighbor(axis: Axis, step: Step): SlideNeighbour | undefined {
      const view = targetAt(axis, step)?.view;
      // The page of the next work is rendered anew, so there is no neighbour to show.
      if (!view || (axis === 'X' && isWorkPage(store.getState().view))) return undefined;
      return { reveal: isRevealed(axis, view), show: () => stage.current!.show(placeOf(view)) };
    },

    stepView(axis: Axis, step: Step): void {
      const target = targetAt(axis, step);
      if (!target) return;
      if (isRevealed(axis, target.view)) revealTransition(surface.current!, turnTo(target), motion);
      else slideTo(target, axis, step);
    },
  };
}
