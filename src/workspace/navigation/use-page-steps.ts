import { type ReactNode, type RefObject, useRef } from 'react';
import { flushSync } from 'react-dom';
import { ownValue } from '../../base/lookup';
import { PLANE_ROOT_PAGES } from '../../content/planes';
import type { ShowPreview } from '../motion/page-previews';
import type { SlideNeighbour } from '../motion/pages-beside';
import { revealTransition, slideTransition } from '../motion/slide-engine';
import { type Axis, isPlaneCenterView, locateView, type Step } from './plane-grid';
import type { ViewKey } from './view-keys';
import type { WorkspaceStore } from './workspace-store';

interface PageStepsOptions {
  store: WorkspaceStore;
  /** What moves: the page and nothing around it. */
  surface: RefObject<HTMLElement | null>;
  motion: boolean;
  titleOf(view: ViewKey): string;
  renderPreview(view: ViewKey): ReactNode;
}

/** Leads from page to page with the movement that belongs to it. */
export function usePageSteps({ store, surface, motion, titleOf, renderPreview }: PageStepsOptions) {
  const showPreview = useRef<ShowPreview>(null);
  const commit = (target: ViewKey) => () => flushSync(() => store.goToView(target));

  const neighbourAt = (target: ViewKey, axis: Axis): SlideNeighbour => ({
    level: locateView(target).plane,
    title: titleOf(target),
    reveal: axis === 'X' && ownValue(PLANE_ROOT_PAGES, store.getState().view) === target,
    preview(host) {
      host.dataset.workspaceHome = String(isPlaneCenterView(target));
      return showPreview.current!(host, renderPreview(target));
    },
  });

  const slideTo = (target: ViewKey, axis: Axis, step: Step) =>
    slideTransition(surface.current!, commit(target), axis, step, motion);

  return {
    /** For `PagePreviews`. */
    showPreview,
    slideTo,

    neighbor(axis: Axis, step: Step): SlideNeighbour | undefined {
      const target = store.next(axis, step);
      return target && neighbourAt(target, axis);
    },

    stepView(axis: Axis, step: Step): void {
      const target = store.next(axis, step);
      if (!target) return;
      const neighbour = neighbourAt(target, axis);
      if (neighbour.reveal) revealTransition(surface.current!, commit(target), motion);
      else slideTo(target, axis, step);
    },
  };
}
