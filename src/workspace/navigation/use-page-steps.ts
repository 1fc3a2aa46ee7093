import { type ReactNode, type RefObject, useRef } from 'react';
import { flushSync } from 'react-dom';
import { ownValue } from '../../base/lookup';
import { PLANE_ROOT_PAGES } from '../../content/planes';
import type { ElementRef } from '../../model/records/element-ref';
import type { ViewKey } from '../../model/workspace/view-keys';
import type { ShowPreview } from '../motion/page-previews';
import type { SlideNeighbour } from '../motion/pages-beside';
import { revealTransition, slideTransition } from '../motion/slide-engine';
import type { Work } from '../pages/list-works';
import { type Axis, isPlaneCenterView, isWorkPage, locateView, type Step } from './plane-grid';
import type { WorkspaceStore } from './workspace-store';

interface PageStepsOptions {
  store: WorkspaceStore;
  /** What moves: the page and nothing around it. */
  surface: RefObject<HTMLElement | null>;
  motion: boolean;
  /** Empty where no page shows them. */
  works: readonly Work[];
  work: Work | undefined;
  titleOf(view: ViewKey): string;
  renderPreview(view: ViewKey): ReactNode;
}

interface Target {
  view: ViewKey;
  /** The work, on a page of one work. */
  entry?: ElementRef;
}

/** Leads from page to page with the movement that belongs to it. */
export function usePageSteps({ store, surface, motion, works, work, titleOf, renderPreview }: PageStepsOptions) {
  const showPreview = useRef<ShowPreview>(null);
  const commit =
    ({ view, entry }: Target) =>
    () =>
      flushSync(() => store.goToView(view, entry));

  function targetAt(axis: Axis, step: Step): Target | undefined {
    const { view } = store.getState();
    if (view === 'work-table' && axis === 'X') {
      const next = work && works[works.indexOf(work) + step];
      return next && { view, entry: next.ref };
    }
    const next = store.next(axis, step);
    if (next && isWorkPage(next)) return work && { view: next, entry: work.ref };
    return next && { view: next };
  }

  /** Fades in over its home instead of sliding. */
  const isRevealed = (axis: Axis, target: ViewKey) =>
    axis === 'X' && ownValue(PLANE_ROOT_PAGES, store.getState().view) === target;

  const slideTo = (target: Target, axis: Axis, step: Step) =>
    slideTransition(surface.current!, commit(target), axis, step, motion);

  return {
    /** For `PagePreviews`. */
    showPreview,
    slideTo,

    neighbor(axis: Axis, step: Step): SlideNeighbour | undefined {
      const view = targetAt(axis, step)?.view;
      // The next work is made anew, so there is nothing to show beside this one.
      if (!view || (axis === 'X' && isWorkPage(store.getState().view))) return undefined;
      return {
        level: locateView(view).plane,
        title: titleOf(view),
        reveal: isRevealed(axis, view),
        preview(host) {
          host.dataset.workspaceHome = String(isPlaneCenterView(view));
          return showPreview.current!(host, renderPreview(view));
        },
      };
    },

    stepView(axis: Axis, step: Step): void {
      const target = targetAt(axis, step);
      if (!target) return;
      if (isRevealed(axis, target.view)) revealTransition(surface.current!, commit(target), motion);
      else slideTo(target, axis, step);
    },
  };
}
