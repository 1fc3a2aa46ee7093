import { type RefObject, useLayoutEffect, useState } from 'react';
import { type OverlayAnnouncement, topmostDialog, topmostSurface } from '../../../ui/overlay/layers';
import { SCHEDULE_SOURCE_SELECTOR } from '../../../ui/schedule-source';

interface ClockHost {
  container: HTMLElement;
  /** What one works in: a dialog, a form of the page, or the page with all from which things are dragged. */
  front: Element | null;
}

/**
 * A container that is always in sight, and where it can be pressed: in the topmost dialog, else in what fills the
 * screen, else at home. It's made once and moves as it is, with the focus and whatever a finger does in it.
 */
export function useClockHost(home: RefObject<HTMLElement | null>): ClockHost {
  const [front, setFront] = useState<Element | null>(null);
  const [container] = useState(() => {
    const element = document.createElement('div');
    element.className = 'kfw-clock';
    return element;
  });

  useLayoutEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const place = () => {
      const dialog = topmostDialog();
      // A press beside a menu closes it, so nothing can be pressed there anyway.
      if (dialog?.matches('.k-menu')) return;
      const next = dialog ?? fullScreenBeside(home.current!) ?? home.current!;
      moveInto(next, container);
      setFront(topmostSurface(`:not(:has(${SCHEDULE_SOURCE_SELECTOR}))`) ?? next);
    };
    const hear = (event: Event) => {
      clearTimeout(timer);
      // What opens doesn't stand yet. What closes is about to leave the page, with everything in it.
      if ((event as CustomEvent<OverlayAnnouncement>).detail.active) timer = setTimeout(place);
      else place();
    };
    place();
    window.addEventListener('korvo-workspace-overlay', hear);
    document.addEventListener('fullscreenchange', place);
    return () => {
      clearTimeout(timer);
      window.removeEventListener('korvo-workspace-overlay', hear);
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
  // A dialog moves while it comes in, and would take along whatever it holds: the container lies above it.
  if (container.popover) container.hidePopover();
  container.popover = host.matches('dialog') ? 'manual' : null;
  if (container.popover) container.showPopover();
}
