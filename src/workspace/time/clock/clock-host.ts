import { type RefObject, useLayoutEffect, useState } from 'react';
import { SCHEDULE_SOURCE_SELECTOR } from '../../../ui/element-marks';
import { type OverlayAnnouncement, topmostDialog, topmostSurface } from '../../../ui/overlay/layers';

interface ClockHost {
  container: HTMLElement;
  /** The topmost surface: a dialog, a form of the page, or the page itself if it has elements to drag. */
  front: Element | null;
}

/**
 * A container that is always visible and usable: in the topmost dialog, else in the full-screen element, else in the
 * page. The same element is moved between them, so it keeps its focus and gestures.
 */
export function useClockHost(home: RefObject<HTMLElement | null>): ClockHost {
  const [front, setFront] = useState<Element | null>(null);
  const [container] = useState(() => {
    const element = document.createElement('div');
    element.className = 'kfw-clock';
    element.dataset.alwaysUsable = '';
    return element;
  });

  useLayoutEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const place = () => {
      const dialog = topmostDialog();
      // A press outside a menu closes it, so the clock can't be used then anyway. The front page covers the clock, and
      // the map of the tutorial has its own.
      if (dialog?.matches('.k-menu, .entry-gate, .vx-onboarding')) return;
      const next = dialog ?? fullScreenBeside(home.current!) ?? home.current!;
      moveInto(next, container);
      setFront(topmostSurface(`:not(:has(${SCHEDULE_SOURCE_SELECTOR}))`) ?? next);
    };
    const listener = (event: Event) => {
      clearTimeout(timer);
      // An opening overlay isn't rendered yet, so its event is handled later. A closing one is about to be removed with
      // all its content.
      if ((event as CustomEvent<OverlayAnnouncement>).detail.active) timer = setTimeout(place);
      else place();
    };
    place();
    window.addEventListener('korvo-workspace-overlay', listener);
    document.addEventListener('fullscreenchange', place);
    return () => {
      clearTimeout(timer);
      window.removeEventListener('korvo-workspace-overlay', listener);
      document.removeEventListener('fullscreenchange', place);
      container.remove();
    };
  }, [home, container]);
  return { container, front };
}

function fullScreenBeside(home: Element): Element | undefined {
  const { fullscreenElement } = document;
  return fullscreenElement && !fullscreenElement.contains(home) ? fullscreenElement : undefined;
}

function moveInto(host: Element, container: HTMLElement): void {
  if (container.parentElement === host) return;
  if (container.isConnected && 'moveBefore' in host) host.moveBefore(container, null);
  else host.append(container);
  // Dialogs are animated with their content. A popover isn't affected by that, in browsers that have them.
  if (container.popover) container.hidePopover();
  if (host.matches('dialog')) container.setAttribute('popover', 'manual');
  else container.removeAttribute('popover');
  if (container.popover) container.showPopover();
}
